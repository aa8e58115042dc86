using DataStorage;
using FeaturePreview.Sequence.Elements;
using Gameplay.Sequence.ReviveElement;
using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>The straight way back into the level that the player has just left.</summary>
public sealed class RunLevelGameSequence : InitGameSequence
{
    public RunLevelGameSequence() => Elements.AddRange(
    [
        new LavaProgressInHomeElement(),
        new ClearDataSceneReferencesElement(),
        new LoadLevelFromPreloadElement(),
        new SetupLoseConditionsElement(),
        new ChangeGameModeElement(GameMode.Game),
        new ResetLevelTimerElement(),
        new GameplayControllerElement(),
        new UnlockBoostersElement(),
        new RateUsElement(),
        new StartLevelAnalyticsElement(),
        new ShowInitialMessagesElement(),
        new FeaturePreviewElement(),
        new GameReadyElement(),
        new StartTutorialElement(),
        new ShowLevel(),
        new ShowNoAdsOfferElement(isStartShow: false),
        new GameScreenElement(),
        new InitializeComboElement(),
        new ActualizeCollisionEffectsElement(),
        new SetBlockArrowInput(false),
        BannerElement.ForPlay(),
    ]);
}
