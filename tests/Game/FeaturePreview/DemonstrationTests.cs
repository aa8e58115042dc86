using DataStorage;
using Driver;
using Engine.Interface;
using Engine.Sound;
using FeaturePreview;
using Gameplay.Level.Revedo.View;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Look;
using Services;
using Pool = Kesh.Services.Pool;

namespace GameTests.FeaturePreview;

/// <summary>Tests the demonstrations of features, and saves pictures to out/previews.</summary>
public sealed class DemonstrationTests : IDisposable
{
    /// <summary>The longest time that a demonstration may take, in seconds.</summary>
    const float MaxSeconds = 8;

    const float SecondsBetweenPictures = 0.2f;

    /// <summary>The size of the demonstration in the middle of the window, in pixels.</summary>
    const int Width = 808, Height = 352;

    readonly GameDriver _game = new GameDriver(1080, 1920).WithServices();

    public DemonstrationTests()
    {
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new Pool());
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [ClassData(typeof(FeatureKinds))]
    public void EachDemonstrationRunsInALoop(LevelFeatureType feature)
    {
        Assert.True(Data.Configs.FeaturePreviewConfig.TryResolve($"{feature}", out var pair), $"config_feature_preview.json has no {feature}");
        var level = LevelFile.Read(pair!.FeatureLevelName, LevelService.PreloadLevel(pair.FeatureLevelName).Result!.Get<JsonGameLevelData>()!.jsonString);
        var demonstration = FeatureScenarioResolver.Resolve(pair.FeatureKey, level);
        Assert.True(demonstration != null, $"{nameof(FeatureScenarioResolver)} doesn't know it");
        var (renderer, scenario) = Begin(demonstration);
        var timesSeen = 0;
        scenario.OnSeen += () => timesSeen++;
        var count = 0;
        while (!scenario.Seen && count < MaxSeconds / SecondsBetweenPictures)
        {
            _game.Run(SecondsBetweenPictures);
            Save($"{feature} {count++:00}");
            Assert.DoesNotContain(_game.App.World.FindAll<SoundSource>(), static source => source.IsPlaying);
        }
        Assert.True(scenario.Seen);
        // Only the next round has an arrow that hasn't left.
        Assert.True(_game.RunUntil(() => renderer.VisualRoot.FindAll<MovingArrowView>().Exists(static view => view.Arrow is { Collected: false }), atMostSeconds: 1));

        scenario.Dispose();
        Assert.Empty(renderer.VisualRoot.Children);
        FeatureRendererComponent.Destroy();
        _game.Run(MaxSeconds);
        Assert.Equal(1, timesSeen);
    }

    [Fact]
    public void ABlockedArrowIsTappedAgainAndClosingStopsMovingArrows()
    {
        // Arrow b blocks arrow a. The capitals are their heads.
        var (renderer, scenario) = Begin(new SharedPreviewScenario(DrawnLevel.Parse("aaAbB")));
        _game.Run(1);
        Assert.Equal(2, renderer.VisualRoot.Children.Count);
        Assert.True(_game.RunUntil(() => scenario.Seen, MaxSeconds));
        // By then, an arrow is flying off in the next round.
        _game.Run(1.7f);
        scenario.Dispose();
        Assert.Empty(renderer.VisualRoot.Children);
        _game.Run(1);
        Assert.Empty(renderer.VisualRoot.Children);
    }

    [Fact]
    public void ADemonstrationWithoutDelaysEnds()
    {
        Data.Configs.FeaturePreviewConfig.InitWithRemote("""{"DelayBetweenRiruvu": 0}""");
        var (_, scenario) = Begin(new SharedPreviewScenario(DrawnLevel.Parse("aAbB")));
        Assert.True(_game.RunUntil(() => scenario.Seen, MaxSeconds));
    }

    (FeatureRendererComponent Renderer, BaseFeaturePreviewScenario Scenario) Begin(BaseFeaturePreviewScenario scenario)
    {
        var renderer = FeatureRendererComponent.EnsureRenderer();
        scenario.Setup(renderer);
        _game.Show(new Well { Place = Place.Centre(Width, Height), Children = [new Image { Picture = renderer.RenderOutput }] });
        scenario.ShowTutorial();
        return (renderer, scenario);
    }

    void Save(string name)
    {
        using var picture = _game.Shot();
        using var part = new SkiaSharp.SKBitmap();
        picture.ExtractSubset(part, SkiaSharp.SKRectI.Create((picture.Width - Width) / 2, (picture.Height - Height) / 2, Width, Height));
        part.Save($"previews/{name}");
    }
}
