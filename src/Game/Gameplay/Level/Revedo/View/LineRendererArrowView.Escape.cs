using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Gameplay.LevelFeature;
using Gameplay.Monobehaviors;
using Kesh.Services;
using Look;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.View;

/// <summary>Moves an arrow off the board. Lengths are in cells, times are in seconds.</summary>
public sealed partial class LineRendererArrowView
{
    /// <summary>The length of the flight, after which an arrow is out of sight wherever it started.</summary>
    const float EscapeLength = 150;

    const float HeadDrawBack = 0.25f;

    bool _isAnimatingMoveOut;
    IPoolItem? _trailEffect, _trailObject;

    static ArrowAnimationsSettings Settings => Data.Configs.Animations.ArrowAnimations;

    protected override void OnInteraction(ArrowPath path)
    {
        if (path.Locked && path.Arrow.DestroyReason == DestroyReason.Click)
            OnLockedV2(path).Forget();
        else
            OnCollected(path);
    }

    void OnCollected(ArrowPath path)
    {
        if (_isAnimatingMoveOut)
            return;
        _isAnimatingMoveOut = true;
        MoveOutV2(path).Forget();
    }

    // There is no first version of this method, nor of OnLockedV2.
    async Task MoveOutV2(ArrowPath path)
    {
        EndBounce(path.Arrow);
        _line.SortingOrder = BoardLayers.MovingArrow;
        var token = RenewToken();
        await Wait.Until(() => AllowAutoDestroy, token);
        RemoveColliders();
        if (path.Arrow.DestroyReason != DestroyReason.Click)
        {
            await Wait.Seconds(RemovalDelay, token);
            RaiseResult(path, moveout: false);
            Dispose();
            return;
        }

        ExtendLineAlong(path);
        ShowTrailEffects().Forget();
        await MoveHeadBack(token);
        // A cancelled tween ends without an exception.
        token.ThrowIfCancellationRequested();

        AnimateMoveColor(token).Forget();
        AnnounceEscape(path.Arrow);
        // Raised before the arrow moves, so that handlers can follow it from the start.
        RaiseResult(path, moveout: true);
        if (path.Arrow.featureController is { } features && features.TryGetFeatureOnArrowPath(path, out var feature))
            features.PlayFeatureShake(feature, path.Arrow.direction).Forget();
        await Glide(path, token);
    }

    /// <summary>
    /// Extends the line along the path that the arrow is to fly, while the visible length stays that of the arrow.
    /// </summary>
    void ExtendLineAlong(ArrowPath path)
    {
        var ownLength = _lineRendererArrowPath.TotalLength;
        List<Vector3> points = [.. BuildArrowPoints(path.Arrow), .. path.Select(step => ToPoint(step.Tile))];
        // The line goes straight on beyond its last point. To turn in a pipe at the board's edge, it also needs the first cell outside.
        // A blade cuts the line by its length, so there it has to end at the blade.
        if (path is { IsValid: true, Collision.HasCollision: false })
            points.Add(ToPoint(path.Last.Tile + path.Last.Direction.GetOffset()));
        _lineRendererArrowPath.Initialize(points);
        _lineRendererArrowPath.SetVisibleLength(ownLength);
    }

    async Task Glide(ArrowPath path, CancellationToken token)
    {
        var arrow = path.Arrow;
        var board = arrow.controller!;
        var pathDistance = path.CalculateTotalDistance();
        var enteredStep = -1;
        var flown = 0f;
        while (flown < EscapeLength && _lineRendererArrowPath.visibleLength > 0)
        {
            // A slow frame may take the arrow beyond its path before it has entered the last cells. These are then skipped.
            var isOnPath = flown < pathDistance;
            if (isOnPath)
            {
                var currentStep = (int)(flown / pathDistance * path.Length);
                while (enteredStep < currentStep)
                    EnterCell(path, ++enteredStep);
            }
            var speed = Settings.GetRiruvUpeed(board.GetCollectedStreak()) * Settings.EaseMove.Evaluate(flown / EscapeLength);
            var next = flown + speed * Time.Delta;
            UpdateArrowDistance(next);
            if (_trailObject?.GetSceneObject().Find<TrailRenderer>() is { } trail)
                _lineRendererArrowPath.LeadTrail(trail, flown, next);
            var hasReachedBlade = CutAtBlade(next, EscapeLength);
            if (hasReachedBlade)
                HideHead();
            // The tail leaves one cell for each cell that the arrow has flown.
            for (var index = (int)flown; index < (int)next; index++)
                LeaveCell(path, index);
            flown = next;
            var isInterrupted = await Wait.Frame(token).Quietly();
            var wasReturnedToPool = Arrow != arrow;
            if (wasReturnedToPool)
                return;
            if (isInterrupted)
                break;
        }
        // If a blade has cut up the arrow, or its flight was interrupted, its tail hasn't passed all of its cells yet.
        for (var index = (int)flown; index < arrow.Tiles.Count; index++)
            LeaveCell(path, index);
        Dispose();
    }

    /// <summary>Reports that the arrow has entered this cell of its path, and lights up a pipe there.</summary>
    void EnterCell(ArrowPath path, int step)
    {
        var tile = path[step].Tile;
        path.Collision.ReportPathPoint(tile, isLast: step == path.Length - 1);
        if (path.Arrow.featureController is { } features && features.TryGetFeature(tile, out var feature) && feature is PipeFeatureView pipe)
            pipe.SetFxActive(true, CurrentColor);
    }

    /// <summary>
    /// Shows the dot on a cell that the arrow's tail has left. The index counts the arrow's cells from its tail, and then those
    /// of its path.
    /// </summary>
    void LeaveCell(ArrowPath path, int index)
    {
        var tiles = path.Arrow.Tiles;
        if (path.Arrow.IsPreviewMode || index >= tiles.Count + path.Length)
            return;
        var tile = index < tiles.Count ? tiles[^(index + 1)] : path[index - tiles.Count].Tile;
        if (!ServiceLocator.DotsController.TryGetDot(tile, out var dot))
            return;
        dot.GetSceneObject().Active = true;
        if (Data.Configs.Start.UseTrailEffect)
            dot.GetSceneObject().Get<DotColorHandler>()?.SetColor(CurrentColor);
    }

    /// <summary>Draws the head back before the flight, like an arrow on a bowstring.</summary>
    Task MoveHeadBack(CancellationToken token)
    {
        var (from, ahead) = (_headTransform.LocalPosition, Ahead);
        return Tween.Float(0, HeadDrawBack, Settings.DelayMove, Show).Ease(Ease.Linear).Done(token);

        void Show(float back)
        {
            _headTransform.LocalPosition = from - ahead * back;
            _line.EndOverhang = HeadOffset - back;
        }
    }

    async Task AnimateMoveColor(CancellationToken token)
    {
        if (!Data.Configs.Start.UseArrowClickColor)
            return;
        await Tint(0, 1);
        await Wait.Seconds(Settings.DelayColor, token);
        await Tint(1, 0);

        Task Tint(float from, float to) => Tween
            .Float(from, to, Settings.TimeColor, share => _lineRendererColorHandler.Initialize([Color.Lerp(CurrentColor, Settings.StartMoveColor, share)]))
            .Ease(Ease.Linear).LinkTo(this, LinkKind.EndWhenDisabled).Done(token);
    }

    async Task ShowTrailEffects()
    {
        if (!Data.Configs.Start.UseTrailEffect)
            return;
        var visuals = ArrowFactory.GetVisualItemConfig().ArrowVisualData;
        _trailEffect = await Spawn(visuals.TrailEffect);
        _trailObject = await Spawn(visuals.TrailObject);
        foreach (var particles in _trailEffect?.GetSceneObject().FindAll<Particles>() ?? [])
            if (particles.ColorOverLife != null)
                particles.ColorOverLife = InOwnColor(Settings.ParticleGradient);
        _trailObject?.GetSceneObject().Find<TrailRenderer>()?.Colors = InOwnColor(Settings.TrailGradient);

        async ValueTask<IPoolItem?> Spawn(AssetReferencePoolItem template)
        {
            var item = await ServiceLocator.Pool.SpawnObject(template, _trailTransform.Object);
            item?.GetSceneObject().Transform.LocalPosition = Vector3.Zero;
            return item;
        }
    }

    void HideTrailEffects()
    {
        if (_trailEffect is null && _trailObject is null)
            return;
        ServiceLocator.Pool.ReturnToPool(_trailEffect);
        ServiceLocator.Pool.ReturnToPool(_trailObject);
        _trailEffect = _trailObject = null;
    }

    /// <summary>
    /// Sets the first colour of this gradient to the arrow's colour, and returns it. The gradient belongs to the settings;
    /// effects make a copy of it.
    /// </summary>
    Gradient InOwnColor(Gradient gradient)
    {
        gradient.Colors[0] = gradient.Colors[0] with { Color = CurrentColor };
        return gradient;
    }
}
