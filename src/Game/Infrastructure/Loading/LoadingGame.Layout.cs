using Engine;
using Engine.Assets;
using Engine.Interface;
using Kesh.Infrastructure.Loading;
using Look;

namespace Infrastructure.Loading;

partial class LoadingGame
{
    /// <summary>Over all screens of the game scene.</summary>
    const int OverEverything = 100;

    const float MistOpacity = 0.08f;

    readonly Canvas _canvas = new() { Children = [new Lake(), Name()] };

    public LoadingGame() => Object.Add(_canvas.Object);

    /// <summary>It looks like the scene that it covers, with an arrow that grows.</summary>
    [Template("SceneLoader")]
    static Canvas MakeOverlay()
    {
        var mist = new Image { With = [new CanvasGroup { Alpha = MistOpacity }] };
        var arrow = new ArrowGauge { Place = Place.Centre(712, 64, y: 36) };
        var label = new Caption { Place = Place.Centre(300, 50, y: 126) };
        var canvas = new Canvas
        {
            SortingOrder = OverEverything,
            Children = [new Lake { TakesRays = true }, mist, Name(), arrow, label],
        };
        canvas.Object.Add(new SceneLoader(mist, arrow, label, canvas.Object.Add(new CanvasGroup())));
        return canvas;
    }

    static Headline Name() => new("Fletch") { Place = Place.Centre(1000, 300, y: -190), FontSize = 220 };

    /// <summary>In the one language that needs nothing to be loaded.</summary>
    void ShowFailure() => _canvas.Add(new Body("The game can't start. Its log says why.") { Place = Place.Centre(900, 120, y: 60) });
}
