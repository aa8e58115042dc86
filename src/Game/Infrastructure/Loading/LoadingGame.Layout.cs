using Engine.Assets;
using Engine.Interface;
using Kesh.Infrastructure.Loading;
using Look;
using PelkoKitWrapper;

namespace Infrastructure.Loading;

partial class LoadingGame
{
    /// <summary>Over all screens of the game scene.</summary>
    const int OverEverything = 100;

    const float LightSize = 640, LightOpacity = 0.5f;

    /// <summary>So slowly that the arrow has hardly grown when the overlay comes, whose own arrow begins at its tail.</summary>
    const float SecondsToGrow = 20;

    readonly Canvas _canvas;

    public LoadingGame()
    {
        var arrow = Arrow();
        _canvas = new() { Children = [new Lake(), Name(), arrow] };
        Object.Add(_canvas.Object);
        Object.Add(new LoadingGameProgress(arrow, SecondsToGrow));
    }

    /// <summary>It looks like the scene that it covers.</summary>
    [Template("SceneLoader")]
    static Canvas MakeOverlay()
    {
        // The whole window would flash.
        var light = new Image
        {
            Picture = new Halo(),
            With = [new CanvasGroup { Alpha = LightOpacity }],
        };
        light.Object.Add(new WindowShape(_ => light.Place = Place.Top(LakeScenery.MoonY - LightSize / 2, LightSize, LightSize, LakeScenery.MoonX)));
        var arrow = Arrow();
        var label = new Caption { Place = BelowArrow(50) };
        var canvas = new Canvas { SortingOrder = OverEverything, Children = [new Lake { TakesRays = true }, light, Name(), arrow, label] };
        canvas.Object.Add(new SceneLoader(light, arrow, label, canvas.Object.Add(new CanvasGroup())));
        return canvas;
    }

    static Headline Name() => new("Fletch") { Place = Place.Centre(1000, 300, y: -190), FontSize = 220 };
    static ArrowGauge Arrow() => new() { Place = Place.Centre(712, 64, y: 36), FillAmount = 0 };
    static Place BelowArrow(float height) => Place.Centre(900, height, y: 126);

    /// <summary>The services that other texts come from may be what has failed.</summary>
    void ShowFailure() => _canvas.Add(new Body(PelkoKit.getLocalizedString("Start.Failed")) { Place = BelowArrow(100) });
}
