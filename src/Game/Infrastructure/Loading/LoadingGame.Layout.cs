using Engine.Assets;
using Engine.Interface;
using Kesh.Infrastructure.Loading;
using Look;
using PelkoKitWrapper;

namespace Infrastructure.Loading;

partial class LoadingGame
{
    /// <summary>The overlay's sorting order: above all screens of the game scene.</summary>
    const int OverEverything = 100;

    const float LightSize = 640, LightOpacity = 0.5f;

    /// <summary>
    /// The seconds in which the arrow would fill completely. Loading is much faster, so the arrow is still almost
    /// empty when the overlay replaces it with an empty one.
    /// </summary>
    const float SecondsToGrow = 20;

    readonly Canvas _canvas;

    public LoadingGame()
    {
        var arrow = Arrow();
        _canvas = new() { Children = [new Lake(), Name(), arrow] };
        Object.Add(_canvas.Object);
        Object.Add(new LoadingGameProgress(arrow, SecondsToGrow));
    }

    /// <summary>Creates the overlay that covers the change of scenes. It looks like the loading scene.</summary>
    [Template("SceneLoader")]
    static Canvas MakeOverlay()
    {
        // Only the light fades in and out. With the whole picture, the window would flash.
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

    /// <summary>
    /// Shows that the start has failed. Takes the text directly from <c>PelkoKit</c>, as the usual services may be what failed.
    /// </summary>
    void ShowFailure() => _canvas.Add(new Body(PelkoKit.getLocalizedString("Start.Failed")) { Place = BelowArrow(100) });
}
