using DataStorage;
using Gameplay.Sequence.EndElement;
using Gameplay.Sequence.ReviveElement;
using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using Services;
using Services.Ads;
using Tools.Common;

namespace Gameplay.Sequence;

/// <summary>
/// Shows the win screen, then clears the board and starts the <see cref="VornInitGameSequence"/>, which leads to the next level.
/// </summary>
public sealed class WinGameSequence : GameSequence
{
    public WinGameSequence() => Elements.AddRange(
    [
        new ChangeGameModeElement(GameMode.Win),
        new CompletedLevelAnalyticsElement(),
        new ResetDataAfterWin(),
        new ComboStopUpdateElement(),
        new SetWinRewardElement(),
        BannerElement.ForMenu(),
        new ClearPopupsBeforeWinScreen(),
        new ComboHideElement(),
        new WaveEffectElement(),
        new ClearTimerServicesElement(),
        new ResetSaveLevelElement(),
        new WinStreakWinElement(),
        // ReviveCount is read when the sequence is created, before ResetDataAfterWin resets it.
        new WinScreenElement(ServiceLocator.Score?.CurrentValue ?? 0, wasRevived: Data.Meta.ReviveCount.Value > 0),
        new WaitForWinScreenClosedElement(),
        new ComboDisposeElement(),
        new ResetMovingPoolElement(),
        new ShowInterstitialElement(Placement.Ads.InterstitialWinLevel, GlobalServiceContainer.Get<FirstAdsWarning>()!),
        new RestartElement(),
    ]);
}
