using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Clips;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.Configs;
using Look;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>
/// A hammer in the x-y plane, one unit high. Each time it is enabled, it draws back, strikes its origin and fades out.
/// </summary>
sealed class HammerModel : Component
{
    const float DefaultHitSeconds = 0.6f;

    // Points of both icons, relative to their middle and as shares of their size: the face that hits, and the end of the grip.
    static readonly Vector3 Face = new(-0.2f, 0.27f, 0), Grip = new(-0.2f, -0.35f, 0);

    /// <param name="hitSeconds">The time from enabling the hammer to its hit.</param>
    public HammerModel(float hitSeconds = DefaultHitSeconds)
    {
        // The arm turns about the end of the grip. When it isn't turned, the face is at the origin.
        var arm = Object.Add(new SceneObject("Arm")).Transform;
        arm.LocalPosition = Grip - Face;
        var picture = new SpriteRenderer { Picture = Data.Configs.Visual.GetItemVisualData(BoosterType.Hammer)!.Sprite, SortingOrder = BoardLayers.Effect + 1 };
        picture.Transform.LocalPosition = -Grip;
        arm.Object.Add(picture.Object);
        var strike = new Clip("Strike", 1.4f) { Speed = DefaultHitSeconds / hitSeconds }
            .Scale(arm, (0, 0.4f), (0.22f, 1, Ease.OutBack))
            .Turn(arm, (0, -30), (0.35f, -75), (0.42f, -75), (DefaultHitSeconds, 0, Ease.InCubic), (0.7f, -9, Ease.OutQuad), (0.82f, 0, Ease.InQuad))
            .Number(alpha => picture.Color = picture.Color.WithAlpha(alpha), (0, 0), (0.12f, 1), (0.95f, 1), (1.2f, 0));
        Object.Add(new ClipPlayer { Clips = [strike], PlaysByItself = true });
    }
}

/// <summary>A <see cref="HammerModel"/> on the board, which has the same size on the screen at every zoom.</summary>
[Template("Boosters/DarkHammer.prefab")]
[Template("Boosters/LightHammer.prefab")]
[Template("Boosters/NewDarkHammer.prefab")]
public sealed class BoardHammer : Component
{
    /// <summary>The height of the hammer, as a share of the view's height.</summary>
    const float Size = 0.26f;

    /// <summary>
    /// The position of the struck cell relative to the hammer and its effects, which are placed one cell below it.
    /// </summary>
    public static readonly Vector3 StruckCell = new(0, 0, 1);

    readonly HammerModel _model = new();

    public BoardHammer()
    {
        (_model.Transform.LocalPosition, _model.Transform.LocalEuler) = (StruckCell, BoardPose.LyingFlat);
        Object.Add(_model.Object);
    }

    // Twice the zoom is the height of the view.
    protected override void OnCreated() => _model.Transform.LocalScale = new(2 * Size * (Camera.Main?.Zoom ?? 1));
}
