using Engine.Assets;
using Engine.Interface;
using Kesh.Services.Ui;
using Look;
using UI.Components;

namespace UI.Popups;

/// <summary>Tells the player that there is no level for him to play.</summary>
[Template(ScreenNames.NoLevelPopup)]
public sealed class NoLevelPopup : BaseScreen
{
    readonly Button _againButton = new PillButton { Key = "NoLevel.Again", Place = Place.Bottom(Popup.Padding, PillButton.Large) };

    public NoLevelPopup() => Add(new PopupWindow(height: 600)
    {
        Content =
        [
            new TitleRibbon { Key = "NoLevel.Title", Style = ColorStyleType.Hard },
            new Body { Key = "NoLevel.Description", Place = Place.Top(150, 760, 110) },
            _againButton,
        ],
    });

    public override void Init() => _againButton.Clicked += Close;
}
