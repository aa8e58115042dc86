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
        // The second element shows nothing if no progress is due.
        ILevelSequenceElement[] closeLoader = [new CloseLoaderElement(), new LavaProgressInHomeElement()];
        Elements.AddRange(
        [
            new SetBlockArrowInput(true),
            new PreloadAssetsElement(),
            new ChangeGameModeElement(GameMode.Meta),
            new ClearDataSceneReferencesElement(),
            new InitMetaElement(),
            new ProfileSetDefaultElement(),
            new InitSettingsElement(),
            // New progress in the lava quest is shown first. Otherwise, the loading screen stays until the level is loaded.
            .. isLavaDue ? closeLoader : [],
            .. hasRoadMap ? [] : WayIntoLevel.Load(),
            .. isLavaDue ? [] : closeLoader,
            new WaitSceneElement(),

            new HomeScreenElement(),
            new WinStreakHomeElement(),
            new RoadMapElement(),
            new PiggyBankElement(),
            new UnlockStageElement(),
            BannerElement.ForMenu(),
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
