using DataStorage;
using Gameplay.Sequence.ReviveElement;
using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence;

/// <summary>
/// Leads into a level by way of the home screen, if that is due. Runs at the start of the game, and after most levels.
/// </summary>
public sealed class VornInitGameSequence : InitGameSequence
{
    public VornInitGameSequence()
    {
        var isLavaDue = ServiceLocator.LavaEventUI.IsNeedToShowProgress();
        var hasRoadMap = Data.Configs.RoadMap.Enable;
        var loadLevel = hasRoadMap ? [] : WayIntoLevel.Load();
        ILevelSequenceElement[] closeLoader = [new CloseLoaderElement(), new LavaProgressInHomeElement()];
        // The loading screen stays until the level is loaded, unless there is new progress in the lava quest to show first.
        ILevelSequenceElement[] loadAndClose = isLavaDue ? [.. closeLoader, .. loadLevel] : [.. loadLevel, .. closeLoader];
        Elements.AddRange(
        [
            new SetBlockArrowInput(true),
            new PreloadAssetsElement(),
            new ChangeGameModeElement(GameMode.Meta),
            new ClearDataSceneReferencesElement(),
            new InitMetaElement(),
            new ProfileSetDefaultElement(),
            new InitSettingsElement(),
            .. loadAndClose,
            new WaitSceneElement(),

            new HomeScreenElement(),
            new WinStreakHomeElement(),
            new RoadMapElement(),
            new PiggyBankElement(),
            new UnlockStageElement(),
            BannerElement.ForMenu(),
            new OfferHeartElement(),
            new TellSaveErrorElement(),
            new ShowNoAdsOfferElement(isStartShow: true),
            new WaitToCloseHomeScreenElement(),
            new ClearMetaElements(),
            new ClearPiggyBankViews(),

            // With a road map, the level is loaded only now, as the player chooses it there.
            .. hasRoadMap ? WayIntoLevel.Load() : [],
            .. WayIntoLevel.Enter(isFromHome: true),
        ]);
    }
}
