using Engine;
using Engine.Interface;
using Engine.Tweens;

namespace Look;

/// <summary>
/// Shows its canvas, which lies over all screens, in the colours of the dark theme while the screen behind it is dark in both
/// themes.
/// </summary>
public sealed class SceneTheme : Component
{
    Canvas? _canvas;
    bool _isDark;
    float _darkness;

    protected override void OnEnabled()
    {
        _canvas = Object.FindAbove<Canvas>()!;
        _canvas.Drawing += Darken;
        _canvas.Drawn += Restore;
    }

    protected override void OnDisabled()
    {
        _canvas!.Drawing -= Darken;
        _canvas.Drawn -= Restore;
    }

    protected override void OnFrame()
    {
        // Only dark screens have the same ground in both themes.
        var isDark = App.Current.Backdrop?.Get<ISurfaced>() is { Surface.Color: var ground } && ground.Dark == ground.Light;
        if (_isDark == isDark)
            return;
        _isDark = isDark;
        Tween.EndAll(this);
        Tween.Float(_darkness, isDark ? 1 : 0, Theme.SwitchSeconds, share => Redrawing.Set(ref _darkness, share)).Real().Target(this).LinkTo(this);
    }

    void Darken() => Theme.MinDarkness = _darkness;

    static void Restore() => Theme.MinDarkness = 0;
}
