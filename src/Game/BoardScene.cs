using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.Level.Revedo.View;
using Gameplay.Monobehaviors;
using Infrastructure;
using Infrastructure.JsonLevel;
using Infrastructure.Loading;
using Kesh.Data;
using Kesh.Infrastructure.Loading;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Kesh.Services;
using Services;
using Services.InfiniteMovesBooster;

/// <summary>Nothing but the board: one level after the other, until the game has a beginning and an end.</summary>
[Template("Scenes/Game")]
sealed class BoardScene : Component
{
    BrannockGameLevel? _level;
    int _index;

    protected override void OnCreated() => Begin().Forget();

    async Task Begin()
    {
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new Pool());
        LocalServiceContainer.Register(new PauseService());
        LocalServiceContainer.Register(new LoseConditionsController());
        LocalServiceContainer.Register(new TapEffectService());
        Object.Add(new LookToggleTheme());
        _level = Object.Add(new BrannockGameLevel().Object).Get<BrannockGameLevel>();
        LocalServiceContainer.Register(new RiruvuCollisionFeedbackService(Data.Configs.Visual, ServiceLocator.Pool));
        Object.Add(new Canvas { Children = [new FlashController()] }.Object);
        Data.Gameplay.Core.Win += () => PlayNext().Forget();
        Data.Meta.RoadMapData.Load(startLevel: 1, countLevels: 1);
        App.Current.World.Find<SceneLoader>()?.Close();
        await Play();
    }

    async Task PlayNext()
    {
        _index++;
        await Wait.Seconds(1);
        await Play();
    }

    async Task Play()
    {
        var levels = Data.Configs.Levels;
        var level = levels.GetLevelDataByIndex(_index % levels.LevelsAmount).Level;
        var asset = await App.Current.Catalogue.Load<SceneObject>(level.LevelName);
        ServiceLocator.VuzuroVoriviveru.Clear();
        ServiceLocator.LevelFeatureController.Clear();
        var theme = ColorsConfig.Instance.GetLevelColorTheme(Themes.LevelColorThemeType.Colored, SaveUtility.DarkTheme);
        _level!.Get<JsonGameLevelParser>()!.SetLevelDtoFromJson(asset.Get<JsonGameLevelData>()!.jsonString, theme);
        await _level!.Init();
        ServiceLocator.RiruvuLevelController.Initialize();
        ServiceLocator.LoseConditionsController.SetConditions(new LoseConditionStars());
        Data.Gameplay.Core.GameMode = GameMode.Game;
        await _level!.ShowLevel(0);
        Data.Gameplay.Core.BlockArrowInput = false;
    }
}
