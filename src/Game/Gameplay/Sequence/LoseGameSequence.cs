using DataStorage;
using Gameplay.Sequence.EndElement;
using Gameplay.Sequence.ReviveElement;
using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using Services.Ads;
using Tools.Common;

namespace Gameplay.Sequence;

/// <summary>Runs after the player has lost, left or restarted the level.</summary>
public sealed class LoseGameSequence : GameSequence
{
    public LoseGameSequence() => Elements.AddRange(
    [
        new ChangeGameModeElement(GameMode.Lose),
        BannerElement.ForMenu(),
        new ClearPopupsBeforeWinScreen(),       // also hides the game screen after a loss
        new SpendHeartElement(),
        new FailedLevelAnalyticsElement(),      // reports the moves that were left, which the next element clears
        new ResetSaveLevelElement(),
        new RestartDataElement(),
        new ClearTimerServicesElement(),
        new ReturnToPoolElement(),
        new ComboDisposeElement(),
        new ResetMovingPoolElement(),
        new ShowInterstitialElement(Placement.Ads.InterstitialLoseLevel, GlobalServiceContainer.Get<FirstAdsWarning>()!),
        new RestartElement(),
    ]);
}
