using DataStorage;
using Engine.Assets;

namespace UI.Popups;

/// <summary>Before the player leaves a level or gives it up.</summary>
public sealed class ConfirmLosingPopup : ConfirmationPopup
{
    ConfirmLosingPopup(string titleKey, string confirmKey) : base(titleKey, confirmKey) { }

    [Template(ScreenNames.ConfirmExitPopup)]
    static ConfirmLosingPopup MakeForExit() => new("Confirm.Leave.Title", "Confirm.Leave");

    [Template(ScreenNames.ConfirmLosingPopup)]
    static ConfirmLosingPopup MakeForLosing() => new("Confirm.GiveUp.Title", "Confirm.GiveUp");
}

/// <summary>Before the player begins a level anew.</summary>
[Template(ScreenNames.ConfirmRestartPopup)]
public sealed class RestartPopup() : ConfirmationPopup("Confirm.Restart.Title", "Confirm.Restart");

/// <summary>Before the player begins a level while another one is half played.</summary>
[Template(ScreenNames.ConfirmOtherLevelPopup)]
public sealed class OtherLevelPopup : ConfirmationPopup
{
    public OtherLevelPopup() : base("Confirm.OtherLevel.Title", "Confirm.GiveUp", "Confirm.OtherLevel.Keep") =>
        _title.Label.Say("Confirm.OtherLevel.Title", Data.Meta.LevelInProgress.Value);
}
