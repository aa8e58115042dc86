using Engine;
using Engine.Interface;

namespace PelkoKitWrapper.StandIn;

/// <summary>Simulates a banner at the lower edge of the window. The game provides its content.</summary>
public sealed class LocalBanner
{
    public const string ViewKey = "PelkoKit/Banner.prefab";

    /// <summary>The height in units of the canvas.</summary>
    public const float Height = 90;

    Canvas? _canvas;

    public void Show()
    {
        if (!_canvas.IsGone() || !App.Current.Catalogue.Has(ViewKey))
            return;
        // Two below the views that cover the window, so that the game's own close button fits in between.
        _canvas = new() { SortingOrder = PelkoKit.config.canvasSortingOrder - 2 };
        _canvas.Object.SurvivesScenes = true;
        var strip = new Area { Place = Place.BottomBar(Height) };
        strip.Object.Add(App.Current.Catalogue.Build(ViewKey));
        _canvas.Add(strip);
        App.Current.World.Add(_canvas);
    }

    public void Hide()
    {
        if (!_canvas.IsGone())
            _canvas.Object.Destroy();
    }
}
