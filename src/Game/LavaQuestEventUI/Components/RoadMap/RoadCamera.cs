using System.Numerics;
using Engine;
using Engine.Tweens;

namespace LavaQuestEventUI.Components;

/// <summary>Zooms in on a part of the road on the same object, and out again.</summary>
public sealed class RoadCamera : Component
{
    const float ZoomedInScale = 2, Seconds = 0.3f;

    /// <param name="middle">The world position to show in the middle of the view, or as near to it as the ends of the road
    /// allow.</param>
    public Task ZoomInAsync(Vector3 middle, CancellationToken cancellationToken)
    {
        var (point, maxOffset) = (Transform.PointToLocal(middle), (ZoomedInScale - 1) / 2 * Rect.Size);
        return MoveAsync(ZoomedInScale, Vector2.Clamp(-ZoomedInScale * new Vector2(point.X, point.Y), -maxOffset, maxOffset), cancellationToken);
    }

    public Task ZoomOutAsync(CancellationToken cancellationToken) => MoveAsync(1, Vector2.Zero, cancellationToken);

    async Task MoveAsync(float scale, Vector2 position, CancellationToken cancellationToken)
    {
        if (cancellationToken.IsCancellationRequested)
            return;
        await new TweenSequence()
            .Append(Transform.TweenScale(scale, Seconds).Ease(Ease.OutCubic))
            .Join(Rect.TweenAnchoredPosition(position, Seconds).Ease(Ease.OutCubic))
            .LinkTo(this, LinkKind.EndWhenDisabled).Done(cancellationToken);
    }
}
