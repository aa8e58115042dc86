using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Clips;
using Engine.Drawing;
using Engine.Interface;
using Engine.Tweens;
using Look;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>
/// A hammer in the x-y plane. Whenever it is enabled it draws back, strikes its origin and fades away. It is one unit high.
/// </summary>
sealed class HammerModel : Component
{
    const float UsualHitSeconds = 0.6f;

    // Shares of the icon, from its middle: the face that hits, and the end of the grip.
    static readonly Vector3 Face = new(-0.2f, 0.27f, 0), Grip = new(-0.2f, -0.35f, 0);

    /// <param name="hitSeconds">From the beginning to the hit.</param>
    public HammerModel(float hitSeconds = UsualHitSeconds)
    {
        var arm = Object.Add(new SceneObject("Arm")).Transform;
        arm.LocalPosition = Grip - Face;
        var picture = new SpriteRenderer { Picture = Pictures.Icon("hammer"), SortingOrder = BoardLayers.Effect + 1 };
        picture.Transform.LocalPosition = -Grip;
        arm.Object.Add(picture.Object);
        var strike = new Clip("Strike", 1.4f) { Speed = UsualHitSeconds / hitSeconds }
            .Scale(arm, (0, 0.4f), (0.22f, 1, Ease.OutBack))
            .Turn(arm, (0, -30), (0.35f, -75), (0.42f, -75), (UsualHitSeconds, 0, Ease.InCubic), (0.7f, -9, Ease.OutQuad), (0.82f, 0, Ease.InQuad))
            .Number(alpha => picture.Color = picture.Color.WithAlpha(alpha), (0, 0), (0.12f, 1), (0.95f, 1), (1.2f, 0));
        Object.Add(new ClipPlayer { Clips = [strike], PlaysByItself = true });
    }
}

/// <summary>The same, lying on the board. On the screen it is equally large however near the view is.</summary>
[Template("Boosters/DarkHammer.prefab")]
[Template("Boosters/LightHammer.prefab")]
[Template("Boosters/NewDarkHammer.prefab")]
sealed class BoardHammer : Component
{
    /// <summary>Of the view's height.</summary>
    const float Size = 0.26f;

    /// <summary>Hammer and hit stand one cell below the one that is struck.</summary>
    public static readonly Vector3 StruckCell = new(0, 0, 1);

    readonly HammerModel _model = new();

    public BoardHammer()
    {
        (_model.Transform.LocalPosition, _model.Transform.LocalEuler) = (StruckCell, BoardPose.LyingFlat);
        Object.Add(_model.Object);
    }

    protected override void OnCreated() => _model.Transform.LocalScale = new(2 * Size * (Camera.Main?.Zoom ?? 1));
}
