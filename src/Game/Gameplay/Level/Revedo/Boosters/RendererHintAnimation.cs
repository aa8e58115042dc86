using Engine;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.Level.Revedo.View;
using Look;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>
/// Highlights an arrow until it leaves: its head grows and shrinks in a soft light. If the arrow is drawn as a line, that also fades
/// in and out.
/// </summary>
/// <param name="head">The transform of the head, whose z axis is the arrow's direction.</param>
/// <param name="offset">The distance along that axis to the middle of the drawn head.</param>
public sealed class RendererHintAnimation(Transform head, float offset) : Component, IHintAnimation
{
    const float LargestHeadScale = 1.25f;

    SceneObject? _light;

    LineRenderer? Line => field ??= Get<LineRenderer>();

    public void Animate()
    {
        Reset();
        // Created on demand, as few arrows ever need it.
        _light ??= MakeLight();
        _light.Active = true;
        var shownHead = _light.Find<SpriteRenderer>()!;
        var settings = Data.Configs.Animations.ArrowAnimations;
        Tween.Float(0, 1, settings.HintDuration, Show)
            .Ease(Ease.Linear).Forever(LoopKind.BackAndForth).Target(this).LinkTo(this, LinkKind.EndWhenDisabled);

        void Show(float share)
        {
            SetAlpha(float.Lerp(1, settings.HintFade, share));
            shownHead.Transform.LocalScale = new(float.Lerp(1, LargestHeadScale, share));
            shownHead.Color = Get<IArrowView>()!.CurrentColor;
        }
    }

    public void Reset()
    {
        Tween.EndAll(this);
        SetAlpha(1);
        _light?.Active = false;
    }

    void SetAlpha(float alpha)
    {
        if (Line is { } line)
            line.Color = line.Color.WithAlpha(alpha);
    }

    /// <summary>Creates a copy of the head, and the soft light behind it.</summary>
    SceneObject MakeLight()
    {
        var light = head.Object.Add(new SceneObject("Hint"));
        light.Transform.LocalPosition = new(0, 0, offset);
        light.Transform.LocalEuler = ArrowParts.Pose;
        var shownHead = new SpriteRenderer { Shape = ArrowShapes.Head, SortingOrder = BoardLayers.MovingArrow };
        light.Add(shownHead.Object);
        if (Line is { } line)
            light.Add(new PipeCover(shownHead, line));
        light.Add(new SpriteRenderer { Picture = new Halo(), Size = new(2.2f), SortingOrder = BoardLayers.Dot }.Object);
        return light;
    }
}

/// <summary>Hides the copy of a line's head while the line hides its own, as a head is wider than a pipe.</summary>
sealed class PipeCover(SpriteRenderer copy, LineRenderer line) : Component
{
    protected override void OnLateFrame() => copy.Enabled = line.EndShape != null;
}
