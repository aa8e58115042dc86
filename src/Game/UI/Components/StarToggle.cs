using Engine.Interface;
using Engine.Tweens;
using Look;

namespace UI.Components;

/// <summary>A star that is lit or unlit. When it is lit, it shrinks from a larger size to its own.</summary>
public sealed class StarToggle : ToggleViewElementSwitchGo
{
    const float ScaleAtFirst = 1.6f;

    readonly UiComponent _lit;

    public StarToggle(float size) : this(new(size), new Star(size) { IsLit = false }) { }

    /// <param name="unlit">The element that is shown in place of the star while it is unlit.</param>
    public StarToggle(Star lit, UiComponent unlit) : base(lit, unlit)
    {
        _lit = lit;
        Place = Place.Centre(lit.Rect.Size);
    }

    protected override Task SetEnabledViewAsync(bool immediately)
    {
        SetEnabledView();
        if (immediately)
            return Task.CompletedTask;
        var movement = Motion.Of("starIn");
        _lit.Transform.LocalScale = new(ScaleAtFirst);
        return _lit.Transform.TweenScale(1, movement.Seconds).Ease(movement.Curve).Real().LinkTo(this).Done();
    }
}
