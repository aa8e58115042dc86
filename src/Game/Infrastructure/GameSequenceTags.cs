using PelkoCombo;
using Tags = Kesh.Infrastructure.Sequence.GameSequenceTags;

namespace Infrastructure;

/// <summary>The keys of values that the steps of the game's sequences pass on to later steps.</summary>
public static class GameSequenceTags
{
    public const string GameplayController = Tags.GameplayController;
    public const string LevelController = Tags.LevelController;
    public const string LoseReason = Tags.LoseReason;
    public const string HomeScreen = "HomeScreen";

    /// <summary>Whether to skip the offer to remove advertisements.</summary>
    public const string BlockShowNoAds = "BlockShowNoAds";

    /// <summary>Whether to show the board with a shorter delay. No step sets this yet.</summary>
    public const string StartLevelFromMainMenu = "StartLevelFromMainMenu";

    public const string PiggyBankViewModelScreen = "PiggyBankScreen";
    public const string PiggyBankViewModelWidget = "PiggyBankWidget";
    public const string PiggyBankReward = PelkoPiggyBank.Constants.DataTags.Reward;
    public const string LevelResult = "LevelResult";
    public const string Combo = ComboConstants.ContextTag.Combo;
    public const string ComboPresenter = ComboConstants.ContextTag.ComboPresenter;
    public const string TimeScale = "TimeScale";
}
