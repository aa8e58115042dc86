using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Monobehaviors;
using Look;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.View;

/// <summary>Moves an arrow whose path is blocked: it draws back, flies up to the obstacle and returns.</summary>
public sealed partial class LineRendererArrowView
{
    /// <summary>How far a blocked arrow draws back before it flies, in cells.</summary>
    const float OffsetLockMove = 0.4f;

    /// <summary>
    /// The distance from a tip in the middle of its cell to the next cell's arrow, measured to its shaft, or to the next cell's
    /// feature.
    /// </summary>
    const float GapToArrow = 0.43f, GapToFeature = 0.16f;

    CancellationTokenSource? _bounce;
    bool _isAnimatingMoveLocked;

    /// <summary>Plays the whole movement of a blocked arrow. The "V2" has no meaning.</summary>
    async Task OnLockedV2(ArrowPath path)
    {
        if (_isAnimatingMoveLocked)
            return;
        _isAnimatingMoveLocked = true;
        var token = (_bounce = new()).Token;
        var arrow = path.Arrow;
        ExtendLineAlong(path);
        await MoveLockedArrow(0, -OffsetLockMove, Settings.DelayMove, token);

        var moveDistance = DistanceToObstacle(path);
        var lastReported = -1;
        await MoveLockedArrow(-OffsetLockMove, moveDistance, LockedSeconds(moveDistance), token, Report);
        TakeLockedColor();
        if (path.Collision.CollisionTile is { } obstacle)
            arrow.featureController?.PlayFeatureShake(obstacle, arrow.direction).Forget();
        await MoveLockedArrow(moveDistance, 0, LockedSeconds(moveDistance), token);
        ShowAtRest(arrow);

        if (Data.Configs.Start.UseDotsAnimation && !arrow.IsPreviewMode)
            await PlayLockedDotsAnimation(path, token);
        _isAnimatingMoveLocked = false;
        RaiseResult(path, moveout: false);

        // Reports every cell, even if the arrow passes several of them in one frame.
        void Report(float distance)
        {
            var lastStep = path.Length - 1;
            var reached = (int)(distance / moveDistance * lastStep);
            while (lastReported < reached)
                path.Collision.ReportPathPoint(path.GetTile(++lastReported), isLast: lastReported == lastStep);
        }
    }

    /// <summary>
    /// Returns the distance that the arrow flies until its tip touches the obstacle: the free cells in between, and the gap.
    /// </summary>
    static float DistanceToObstacle(ArrowPath path)
    {
        // The path begins in front of the arrow and ends on the obstacle's cell, so its length is the number of free cells. Only if
        // there are none, it begins on the arrow's own cell.
        var hasFreeCells = path.FromTile != path.Arrow.Start;
        var freeCells = hasFreeCells ? path.CalculateTotalDistance() : 0;
        var gap = path.Collision.Blocker is null ? GapToFeature : GapToArrow;
        return freeCells + gap;
    }

    /// <summary>
    /// Ends the movement of a blocked arrow that now leaves, as its path has become free or a booster removes it.
    /// </summary>
    void EndBounce(Arrow arrow)
    {
        if (!_isAnimatingMoveLocked)
            return;
        _bounce!.Cancel();
        _isAnimatingMoveLocked = false;
        ShowAtRest(arrow);
    }

    void ShowAtRest(Arrow arrow)
    {
        _lineRendererArrowPath.Initialize(BuildArrowPoints(arrow));
        _line.SortingOrder = BoardLayers.Arrow;
        UpdateHeadTransform();
    }

    async Task MoveLockedArrow(float from, float to, float seconds, CancellationToken token, Action<float>? onMove = null)
    {
        await Tween.Float(from, to, seconds, Move).Ease(Ease.Linear).LinkTo(this, LinkKind.PauseWhileDisabled).Done(token);
        // A cancelled tween ends without an exception.
        token.ThrowIfCancellationRequested();

        void Move(float distance)
        {
            onMove?.Invoke(distance);
            UpdateArrowDistance(distance);
        }
    }

    /// <summary>Lights up the dots one after the other, from the obstacle back to the arrow.</summary>
    async Task PlayLockedDotsAnimation(ArrowPath path, CancellationToken token)
    {
        var lastFreeStep = Math.Max(path.Length - 2, 0);
        for (var i = 0; i < Settings.CountColorDots; i++)
        {
            await Tween.Int(lastFreeStep, 0, LockedSeconds(lastFreeStep), Light).Ease(Ease.Linear).LinkTo(this, LinkKind.PauseWhileDisabled).Done(token);
            await Wait.Seconds(Settings.DelayBetweenColorDots, token);
        }

        void Light(int step)
        {
            if (ServiceLocator.DotsController.TryGetDot(path.GetTile(step), out var dot))
                dot.GetSceneObject().Get<DotColorHandler>()?.SetColor(CurrentColor);
        }
    }

    static float LockedSeconds(float distance) => Settings.LockedMoveCurve.Evaluate(distance);
}
