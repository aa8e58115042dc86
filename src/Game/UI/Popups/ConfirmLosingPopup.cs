using DataStorage;
using Engine.Assets;
using Services;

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

/// <summary>Asks the player to confirm restarting a level, or giving it up if this is their last try.</summary>
[Template(ScreenNames.ConfirmRestartPopup)]
public sealed class RestartPopup() : ConfirmationPopup($"{ConfirmKey}.Title", ConfirmKey)
{
    /// <summary>
    /// Whether the player would have no heart for another try if they lost the level now. A replay that is paid for needs none.
    /// </summary>
    internal static bool IsLastTry => ServiceLocator.Hearts.IsOutOfHeartsAfterLoss() && !ServiceLocator.RoadMapService.IsReplayPaid();

    static string ConfirmKey => IsLastTry ? "Confirm.GiveUp" : "Confirm.Restart";
}

/// <summary>Asks the player to confirm starting a level while another one is in progress.</summary>
[Template(ScreenNames.ConfirmOtherLevelPopup)]
public sealed class OtherLevelPopup : ConfirmationPopup
{
    // A level that was already lost when the game was closed can be neither kept nor won.
    static bool CanWin => !Data.Meta.IsSavedLevelLost;

    public OtherLevelPopup() : base("Confirm.OtherLevel.Title", "Confirm.GiveUp", CanWin ? "Confirm.OtherLevel.Keep" : "Confirm.NotNow")
    {
        _title.Label.Say("Confirm.OtherLevel.Title", Data.Meta.LevelInProgress.Value);
        _losses.CanWin = CanWin;
    }
}
