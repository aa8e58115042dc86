using Engine;
using Engine.Interface;

namespace PelkoKitWrapper.StandIn;

/// <summary>A strip at the lower edge of the window. The game decides what is to be seen on it.</summary>
public sealed class LocalBanner
{
    public const string ViewKey = "PelkoKit/Banner.prefab";

    /// <summary>In units of the canvas.</summary>
    public const float Height = 90;

    Canvas? _canvas;

    public void Show()
    {
        if (!_canvas.IsGone() || !App.Current.Catalogue.Has(ViewKey))
            return;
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
