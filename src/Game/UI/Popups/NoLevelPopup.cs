using Engine.Assets;
using Engine.Interface;
using Kesh.Services.Ui;
using Look;

namespace UI.Popups;

/// <summary>
/// Tells the player that there is no level for them to play. The code that has opened it tries again when it closes.
/// </summary>
[Template(ScreenNames.NoLevelPopup)]
public sealed class NoLevelPopup : BaseScreen
{
    readonly Button _againButton = new PillButton { Key = "NoLevel.Again", Place = Place.Top(0, PillButton.Large), TakesEscape = true, TakesEnter = true };

    public NoLevelPopup() => Add(new PopupWindow
    {
        HasLakeBehind = true,
        Content = [new TitleRibbon { Key = "NoLevel.Title", Style = ColorStyleType.Hard }],
        Rows = [new Sentence { Key = "NoLevel.Description" }, _againButton],
    });

    public override void Init() => _againButton.Clicked += Close;
}
