using DataStorage;
using Engine.Assets;

namespace UI.Popups;

/// <summary>Asks the player to confirm leaving a level or giving it up.</summary>
public sealed class ConfirmLosingPopup : ConfirmationPopup
{
    ConfirmLosingPopup(string titleKey, string confirmKey) : base(titleKey, confirmKey) { }

    [Template(ScreenNames.ConfirmExitPopup)]
    static ConfirmLosingPopup MakeForExit() => new("Confirm.Leave.Title", "Confirm.Leave");

    [Template(ScreenNames.ConfirmLosingPopup)]
    static ConfirmLosingPopup MakeForLosing() => new("Confirm.GiveUp.Title", "Confirm.GiveUp");
}

/// <summary>Asks the player to confirm restarting a level.</summary>
[Template(ScreenNames.ConfirmRestartPopup)]
public sealed class RestartPopup() : ConfirmationPopup("Confirm.Restart.Title", "Confirm.Restart");

/// <summary>Asks the player to confirm starting a level while another one is in progress.</summary>
[Template(ScreenNames.ConfirmOtherLevelPopup)]
public sealed class OtherLevelPopup : ConfirmationPopup
{
    public OtherLevelPopup() : base("Confirm.OtherLevel.Title", "Confirm.GiveUp", "Confirm.OtherLevel.Keep") =>
        _title.Label.Say("Confirm.OtherLevel.Title", Data.Meta.LevelInProgress.Value);
}
