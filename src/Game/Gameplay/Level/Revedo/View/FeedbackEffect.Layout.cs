using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Clips;
using Engine.Drawing;
using Engine.Text;
using Engine.Tweens;
using Look;

namespace Gameplay.Level.Revedo.View;

[Template("Effects/LockedEffect.prefab")]
public sealed partial class FeedbackEffect
{
    const float InfoSize = 0.8f;

    /// <summary>The width of an outline that keeps the text readable on any background, such as an arrow that has just turned red.</summary>
    const float InfoOutline = 0.1f;

    readonly WorldLabel _infoText;

    public FeedbackEffect()
    {
        Color color = DesignToken.At("color.brand.alert");
        var flat = Object.Add(new SceneObject("Flat"));
        flat.Transform.LocalEuler = BoardPose.LyingFlat;
        flat.Add(new Particles
        {
            Shape = Shape.Stroke(0.07f, new(0, -0.1f), new(0, 0.1f)),
            StartColor = color,
            Burst = 9,
            Life = new(0.2f, 0.35f),
            Speed = new(3, 5),
            Drag = 5,
            SizeOverLife = Curve.Vanishing,
            SortingOrder = BoardLayers.Effect,
        }.Object);
        _infoText = new WorldLabel { Style = new(InfoSize, InfoSize, FontWeight.Bold), OutlineWidth = InfoOutline, SortingOrder = BoardLayers.Effect };
        flat.Add(_infoText.Object);
        _infoText.Object.Add(new ClipPlayer { Clips = [Rise()], PlaysByItself = true });
    }

    Clip Rise() => new Clip("Rise", LifeTime)
        .Place(_infoText.Transform, (0, new Vector3(0, 0.6f, 0)), (LifeTime, new Vector3(0, 1.3f, 0), Ease.OutCubic))
        .Scale(_infoText.Transform, (0, 0.5f), (0.15f, 1.15f, Ease.OutQuad), (0.3f, 1))
        .Number(alpha => _infoText.Color = _infoText.Color.WithAlpha(alpha), (0.6f, 1), (LifeTime, 0));
}
