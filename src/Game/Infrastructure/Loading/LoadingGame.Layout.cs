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

    const float MistOpacity = 0.08f;

    /// <summary>So slowly that it has hardly moved when the overlay comes, which begins at its tail.</summary>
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
        var mist = new Image { With = [new CanvasGroup { Alpha = MistOpacity }] };
        var arrow = Arrow();
        var label = new Caption { Place = BelowArrow(50) };
        var canvas = new Canvas { SortingOrder = OverEverything, Children = [new Lake { TakesRays = true }, mist, Name(), arrow, label] };
        canvas.Object.Add(new SceneLoader(mist, arrow, label, canvas.Object.Add(new CanvasGroup())));
        return canvas;
    }

    static Headline Name() => new("Fletch") { Place = Place.Centre(1000, 300, y: -190), FontSize = 220 };
    static ArrowGauge Arrow() => new() { Place = Place.Centre(712, 64, y: 36), FillAmount = 0 };
    static Place BelowArrow(float height) => Place.Centre(900, height, y: 126);

    /// <summary>The services that other texts come from may be what has failed.</summary>
    void ShowFailure() => _canvas.Add(new Body(PelkoKit.getLocalizedString("Start.Failed")) { Place = BelowArrow(100) });
}
