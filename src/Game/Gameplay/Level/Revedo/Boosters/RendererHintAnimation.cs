using Engine;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.Level.Revedo.View;
using Look;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Lets the head of an arrow swell in a soft light, until the arrow has left.</summary>
/// <param name="head">Looks where the arrow flies.</param>
/// <param name="offset">From there to the middle of the head.</param>
public sealed class RendererHintAnimation(Transform head, float offset) : Component, IHintAnimation
{
    const float Largest = 1.25f;

    SceneObject? _light;

    public void Animate()
    {
        Reset();
        // Few arrows ever need it.
        _light ??= MakeLight();
        _light.Active = true;
        var swelling = _light.Find<SpriteRenderer>()!;
        Tween.Float(1, Largest, Data.Configs.Animations.ArrowAnimations.HintDuration, Show)
            .Ease(Ease.InOutSine).Forever(LoopKind.BackAndForth).Target(this).LinkTo(this, LinkKind.EndWhenDisabled);

        void Show(float scale)
        {
            swelling.Transform.LocalScale = new(scale);
            swelling.Color = Get<IArrowView>()!.CurrentColor;
        }
    }

    public void Reset()
    {
        Tween.EndAll(this);
        _light?.Active = false;
    }

    SceneObject MakeLight()
    {
        var light = head.Object.Add(new SceneObject("Hint"));
        light.Transform.LocalPosition = new(0, 0, offset);
        light.Transform.LocalEuler = new(90, 0, 90);
        light.Add(new SpriteRenderer { Shape = ArrowShapes.Head, SortingOrder = BoardLayers.MovingArrow }.Object);
        light.Add(new SpriteRenderer { Picture = new Halo(), Size = new(2.2f), SortingOrder = BoardLayers.Dot }.Object);
        return light;
    }
}
