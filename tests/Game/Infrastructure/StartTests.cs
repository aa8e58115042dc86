using System.Reflection;
using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Gameplay.Level.Revedo;
using Infrastructure;
using Infrastructure.JsonLevel;
using Infrastructure.Loading;
using Kesh.Infrastructure.Loading;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Kesh.Services;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper;
using Services;

namespace GameTests.Infrastructure;

public class StartTests
{
    /// <summary>The texts of all configurations, without one that the game doesn't use.</summary>
    static readonly PropertyInfo[] Texts = [.. typeof(PelkoKitGameConfig).GetProperties().Where(text => text.Name != "config_revive_popup")];

    [Fact]
    public void TheGameSceneIsLoadedWithinASecond()
    {
        using var game = new GameDriver();
        using var log = new LogRecorder();
        Assert.True(game.Begun().RunUntil(() => game.App.World.Find<BrannockGameLevel>() != null, atMostSeconds: 1), string.Join('\n', log.Lines));
        Assert.True(game.RunUntil(() => game.App.World.Find<SceneLoader>() == null, atMostSeconds: 1));
        Assert.Empty(log.Lines);
        // Only the developers' service may be missing.
        Assert.Equal([nameof(ServiceLocator.Debug)], typeof(ServiceLocator).GetProperties().Where(service => service.GetValue(null) == null).Select(service => service.Name));
        Assert.NotNull(ServiceLocator.PurchaseService.PurchaseProcessor);
    }

    /// <summary>Each service can use the ones before it as soon as it is initialised.</summary>
    [Fact]
    public void TheServicesStartInOrder()
    {
        using var game = new GameDriver().Begun();
        game.Run(2);
        Assert.Equal(
            ("DebugLogService IPelkoKitService AnalyticsService TimerService GameTimerService AudioService HapticService DateService LocalizationService "
            + "HeartsService InfiniteMovesService GamePurchaseService PurchaseEffectsHandler OffersService IBotsService ILavaEventsService ILavaEventUIHelper "
            + "EventScheduleService IAvatarImagesProviderService ISaveService IBannerService RoadMapService PiggyBankService PiggyBankAnalytics "
            + "FirstAdsWarning WinStreak AdditionalReviveService MagnetBooster AssetPreloadService").Split(' '),
            ServicesIn<GlobalServiceContainer>().TakeWhile(static name => name != nameof(BrannockGameLevel)));
        Assert.Equal(
            ("Pool UiService TimeScale PauseService PlaneRaycastService AnalyticsService TutorialElementReferencesService RewardedStateService "
            + "LoseConditionsController ProfileDisplayService ProfileAvatarUnlockService LocalizationService TapEffectService ComboComponentsProvider "
            + "ComboController RiruvuCollisionFeedbackService IScore PurchaseAnalytics").Split(' '),
            ServicesIn<LocalServiceContainer>());

        static IEnumerable<string> ServicesIn<T>() where T : ServiceContainer<T>
        {
            const BindingFlags Hidden = BindingFlags.Static | BindingFlags.Instance | BindingFlags.NonPublic;
            var container = typeof(ServiceContainer<T>).GetProperty("Instance", Hidden)!.GetValue(null);
            var services = (IDictionary<Type, IService>)typeof(ServiceContainer<T>).GetField("_services", Hidden)!.GetValue(container)!;
            return services.Keys.Select(static type => type.Name);
        }
    }

    [Fact]
    public void AFailedStartShowsAMessage()
    {
        using var game = new GameDriver();
        PelkoKitInit.init();
        // The start fails, as the game's assets aren't registered.
        game.App.World.Add(new LoadingGame());
        Assert.True(game.RunUntil(() => game.App.World.FindAll<Label>().Any(static label => label.Text == PelkoKit.getLocalizedString("Start.Failed")), atMostSeconds: 2));
        using var picture = game.Shot();
        picture.Save("start-failed");
    }

    [Fact]
    public void EveryConfigurationIsLoadedWithItsText()
    {
        using var game = new GameDriver();
        using var errors = new LogRecorder(LogLevel.Error);
        // Texts can arrive before the configurations are loaded. They are then applied by the start.
        PelkoKitInit.RemoteConfigUpdated();
        game.WithServices();
        Assert.Empty(errors.Lines);
        Assert.All(typeof(Configs).GetProperties(), config => Assert.NotNull(config.GetValue(Data.Configs)));
        Assert.Equal(ShippedValues(), (Data.Configs.Start.StartGoldAmount, Data.Configs.PiggyBank.ProductID));
        Assert.Same(Data.Configs.FirstAdsWarning, Data.FirstAds);
        // The configuration has chosen the theme for a new player.
        Assert.True(SaveUtility.InitTheme && SaveUtility.DarkTheme);
    }

    /// <summary>
    /// Makes one configuration text after another unusable. The game must start anyway, and use all others. "lists" and "nothing"
    /// stand for the game's own text with a list or null in each member.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("null")]
    [InlineData("[[]]")]
    [InlineData("\"text\"")]
    [InlineData("lists")]
    [InlineData("nothing")]
    public void TheGameStartsWithAnyInvalidConfigurationText(string kind)
    {
        foreach (var text in Texts)
        {
            using var game = new GameDriver();
            var (gold, product) = ShippedValues();
            var shipped = (string)text.GetValue(PelkoKit.gameConfig)!;
            text.SetValue(PelkoKit.gameConfig, kind switch
            {
                "lists" => WithAllMembers(shipped, () => new JArray(new JArray())),
                "nothing" => WithAllMembers(shipped, JValue.CreateNull),
                _ => kind,
            });
            game.WithServices();
            Assert.True(text.Name == "config_start" || Data.Configs.Start.StartGoldAmount == gold, text.Name);
            Assert.True(text.Name == "config_piggy_bank" || Data.Configs.PiggyBank.ProductID == product, text.Name);
            foreach (var config in typeof(Configs).GetProperties().Select(config => config.GetValue(Data.Configs)!))
                ReadEverything(config);
        }
    }

    [Fact]
    public void ALevelCanBeWonWithoutAnySingleConfigurationText()
    {
        foreach (var missing in Texts)
        {
            using var game = new PlayedGame();
            PelkoKitInit.ConfigsWithTexts.Single(entry => entry.Text == missing.Name).Config.InitWithRemote("");
            // Most features are unlocked by this level.
            Data.Meta.CurrentLevel.Value = 14;
            Data.Meta.RateUsShown.Value = true;
            game.Play();
            while (PlayedGame.Board.Revedo.FirstOrDefault(arrow => !arrow.Collected && !ArrowPathBuilder.Build(arrow).Locked) is { } free)
                free.OnClick();
            Assert.True(game.Driver.RunUntil(() => Data.Meta.CurrentLevel.Value == 15), missing.Name);
            game.GoToBoard();
            Assert.DoesNotContain(game.Errors, error => error.Contains("Exception"));
        }
    }

    [Fact]
    public void AStoreOfRandomBytesStartsANewGame()
    {
        var folder = Directory.CreateTempSubdirectory("fletch-test-");
        var bytes = new byte[5000];
        new Random(1).NextBytes(bytes);
        File.WriteAllBytes(Path.Combine(folder.FullName, "store"), bytes);
        using (new GameDriver(saveFolder: folder.FullName).WithServices())
        {
            Assert.Equal(1, Data.Meta.CurrentLevel.Value);
            Data.Meta.GoldAmount.Value = 70;
        }
        using (new GameDriver(saveFolder: folder.FullName).WithServices())
            Assert.Equal(70, Data.Meta.GoldAmount.Value);
        Assert.Equal(bytes, File.ReadAllBytes(Directory.GetFiles(folder.FullName, "store.damaged*").Single()));
        folder.Delete(recursive: true);
    }

    /// <summary>Counters on the screen read the store many times a second, and create a new value object each time.</summary>
    [Fact]
    public void RegisteredObjectsDoNotAccumulateDuringAnHour()
    {
        using var game = new GameDriver().WithServices();
        var atStart = CountRegistered();
        for (var frame = 0; frame < 60 * 60 * 60; frame++)
        {
            _ = Data.Meta.RemainingLevelValue.Value + Data.Meta.RemainingLevelScore.Value + Data.Meta.ReviveCount.Value;
            Data.Meta.SavedLevel.Value = frame % 100 == 0 ? "board" : "";
            game.Step();
        }
        GC.Collect();
        Assert.InRange(CountRegistered(), 1, atStart + 100);

        static int CountRegistered()
        {
            PlayerPrefsCollection.Instance.RefreshAll();
            return PlayerPrefsCollection.Instance.Count + GlobalService.Timer.LogListenersCount() + App.Current.Tasks.WaitingCount;
        }
    }

    /// <summary>
    /// Reads all properties of a configuration, and calls all methods that take only numbers, names or switches.
    /// </summary>
    static void ReadEverything(object config)
    {
        foreach (var value in config.GetType().GetProperties().Where(value => value.GetIndexParameters().Length == 0))
            _ = value.GetValue(config);
        foreach (var operation in config.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
        {
            var arguments = operation.GetParameters().Select(parameter => Example(parameter.ParameterType)).ToArray();
            if (operation.IsSpecialName || operation.IsGenericMethod || operation.Name == "InitWithRemote" || arguments.Contains(null))
                continue;
            try
            {
                operation.Invoke(config, arguments);
            }
            catch (TargetInvocationException error) when (error.InnerException is KeyNotFoundException)
            {
                // The method can throw for a booster that doesn't exist.
            }
        }

        static object? Example(Type type) =>
            type == typeof(int) ? 12 : type == typeof(string) ? "name" : type == typeof(bool) ? true : type.IsEnum ? Enum.GetValues(type).GetValue(0) : null;
    }

    /// <summary>Returns a value from each of two configuration texts: the first gold, and the product of the piggy bank.</summary>
    static (int Gold, string Product) ShippedValues() =>
        ((int)JObject.Parse(PelkoKit.gameConfig.config_start)["StartGoldAmount"]!, (string)JObject.Parse(PelkoKit.gameConfig.config_piggy_bank)["ProductID"]!);

    static string WithAllMembers(string json, Func<JToken> value)
    {
        var root = JObject.Parse(json);
        foreach (var member in root.Properties())
            member.Value = value();
        return root.ToString();
    }
}
