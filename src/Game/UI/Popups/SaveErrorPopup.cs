using Engine;
using Engine.Assets;
using Engine.Interface;
using Engine.Saving;
using Kesh.Services.Ui;
using Look;

namespace UI.Popups;

/// <summary>Informs the player that progress was lost or can't be saved, and names the folder.</summary>
[Template(ScreenNames.SaveErrorPopup)]
public sealed class SaveErrorPopup : BaseScreen
{
    readonly Text _reason = new Sentence { Key = "SaveError.Denied", Lines = 4 };
    readonly Button _closeButton = new PillButton { Key = "SaveError.Close", Place = Place.Top(0, PillButton.Large), TakesEscape = true, TakesEnter = true };

    public SaveErrorPopup() => Add(new PopupWindow
    {
        HasLakeBehind = true,
        Content = [new TitleRibbon { Key = "SaveError.Title", Style = ColorStyleType.Hard }],
        Rows = [_reason, new Sentence { Text = App.Current.Platform.SaveFolder, Tone = Tone.Text2, Lines = 4 }, _closeButton],
    });

    public override void Init() => _closeButton.Clicked += Close;

    /// <summary>Returns the key of the sentence that explains the error. The folder's name is shown after it.</summary>
    public static string ReasonOf(SaveError error) => error switch
    {
        { IsLost: true, Store: KeyValueStore.ProgressName } => "SaveError.Damaged",
        { IsLost: true } => "SaveError.DamagedShop",
        _ => SaveFolder.IsDiskFull(error.Reason) ? "SaveError.DiskFull" : "SaveError.Denied",
    };

    public void Setup(string reasonKey) => _reason.Key = reasonKey;
}
