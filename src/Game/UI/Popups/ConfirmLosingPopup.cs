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
