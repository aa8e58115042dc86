using DataStorage;
using Gameplay.Sequence.ReviveElement;
using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence;

/// <summary>The way into a level by the home screen, if that is due: at the start of the game, and after most ends of a level.</summary>
public sealed class VornInitGameSequence : InitGameSequence
{
    public VornInitGameSequence()
    {
        var isLavaDue = ServiceLocator.LavaEventUI.IsNeedToShowProgress();
        var hasRoadMap = Data.Configs.RoadMap.Enable;
        ILevelSequenceElement[] showLava = [new CloseLoaderElement(), new LavaProgressInHomeElement()];
        Elements.AddRange(
        [
            new SetBlockArrowInput(true),
            new PreloadAssetsElement(),
            new ChangeGameModeElement(GameMode.Meta),
            new ClearDataSceneReferencesElement(),
            new InitMetaElement(),
            new ProfileSetDefaultElement(),
            new InitSettingsElement(),
            // News of the lava doesn't wait for the level.
            .. isLavaDue ? showLava : [],
            .. hasRoadMap ? [] : WayIntoLevel.Load(),
            .. isLavaDue ? [] : showLava,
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

            // The player has chosen it on the road map.
            .. hasRoadMap ? WayIntoLevel.Load() : [],
            .. WayIntoLevel.Enter(isFromHome: true),
        ]);
    }
}
