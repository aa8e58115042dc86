using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Gameplay.Level.Revedo.Boosters;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.View;

/// <summary>Draws an arrow as a chain of sprites that moves from cell to cell, like a snake.</summary>
[Template("Arrows/SpriteArrowView.prefab")]
public sealed class SpriteArrowView : MovingArrowView
{
    /// <summary>The number of steps after which an arrow is out of sight.</summary>
    const int EscapeSteps = 200;

    readonly ArrowChain _chain;

    /// <summary>The cells on which the arrow is and has been, from its head on.</summary>
    readonly List<Cell> _tiles = [];

    bool _isAnimating;

    /// <summary>The path of an arrow that has to leave once its current movement has ended.</summary>
    ArrowPath? _waitingEscape;

    public SpriteArrowView()
    {
        _chain = new(Object);
        Object.Add(new ArrowBlockAnimation());
        Head = Object.Add(new SceneObject("Head")).Transform;
        Object.Add(new RendererHintAnimation(Head, offset: 0));
    }

    /// <summary>Follows the sprite of the head, which is replaced at each step. Its object is inactive while there is none.</summary>
    public override Transform Head { get; }

    protected override Vector3 CenterOffset => _chain.Center;

    public override void Setup(Arrow arrow)
    {
        _tiles.Clear();
        _tiles.AddRange(arrow.Tiles);
        (_isAnimating, _waitingEscape) = (false, null);
        base.Setup(arrow);
    }

    public override void ReinitBody() => ReinitBody(hidden: 0);

    /// <summary>
    /// Hides the part on the blade; those beyond it aren't drawn at all. Returns whether any of the arrow is still visible.
    /// </summary>
    public override bool UpdateArrowVisibility(float currentDistance, float targetDistance, float distanceBetween, Cell? bladePosition = null)
    {
        if (bladePosition is not { } blade)
            return true;
        if (_tiles.Count == 0)
            return false;
        if (!_tiles.Contains(blade))
            return true;
        foreach (var segment in _chain.Segments)
            segment.Part.Active = segment.Tile != blade;
        return _chain.Segments.Any(segment => segment.Part.Active);
    }

    protected override void Recolor(bool withAnimation, IReadOnlyList<ArrowPartData> ownColors)
    {
        Tween.EndAll(this);
        foreach (var (tile, _, sprite) in _chain.Segments)
        {
            var color = ColorOf(tile, ownColors);
            if (withAnimation)
                sprite.TweenColor(color, seconds: ColorsConfig.Instance.TimeToggleColor).Target(this);
            else
                sprite.Color = color;
        }
    }

    protected override void OnInteraction(ArrowPath path)
    {
        if (path.Locked && path.Arrow.DestroyReason == DestroyReason.Click)
            MoveToLockV2(path).Forget();
        else if (_isAnimating)
            _waitingEscape = path;
        else
            MoveOutV2(path).Forget();
    }

    protected override void Unbind()
    {
        Tween.EndAll(this);
        _chain.Clear();
        base.Unbind();
    }

    /// <param name="hidden">The number of cells, from the head on, that have gone into a blade.</param>
    void ReinitBody(int hidden)
    {
        if (Arrow is null)
            return;
        Tween.EndAll(this);
        _chain.Build(_tiles, Arrow.Tiles.Count, hidden, CurrentColor).AsTask().Forget();
        Head.Object.Active = _chain.Head != null;
        if (_chain.Head?.Transform is { } sprite)
            (Head.LocalPosition, Head.LocalEuler) = (sprite.LocalPosition, sprite.LocalEuler);
    }

    /// <summary>Moves a tapped arrow off the board. An arrow that was removed in another way disappears where it is.</summary>
    async Task MoveOutV2(ArrowPath path)
    {
        _isAnimating = true;
        var token = RenewToken();
        await Wait.Until(() => AllowAutoDestroy, token);
        if (path.Arrow.DestroyReason == DestroyReason.Click)
            await Crawl(path, token);
        else
        {
            await Wait.Seconds(RemovalDelay, token).Quietly();
            if (Arrow == path.Arrow)
                RaiseResult(path, moveout: true);
        }
        if (Arrow == path.Arrow)
            Dispose();
    }

    async Task Crawl(ArrowPath path, CancellationToken token)
    {
        AnnounceEscape(path.Arrow);
        RaiseResult(path, moveout: true);
        var speed = GetSpeedSettings(path.Arrow);
        var hasShaken = false;
        for (var step = 0; step < EscapeSteps && Arrow == path.Arrow && !token.IsCancellationRequested; step++)
        {
            if (step < path.Length)
                Enter(path, step);
            else
                MoveBeyond(path);
            if (step < path.Arrow.Tiles.Count)
                ShowDot(path.Arrow, step);
            var hasReachedBlade = CutAtBlade(distance: step + 1, total: EscapeSteps);
            if (hasReachedBlade)
            {
                if (!hasShaken)
                    hasShaken = ShakeObstacle(path);
                _chain.Head?.Active = false;
            }
            await Wait.Seconds(speed.GetDelay(step) / 1000f, token).Quietly();
        }
    }

    void Enter(ArrowPath path, int step)
    {
        var tile = path.GetTile(step);
        _tiles.Insert(0, tile);
        ReinitBody();
        LightPipe(path.Arrow, tile);
    }

    /// <summary>Moves the arrow straight on beyond the end of its path. What has passed a blade is hidden.</summary>
    void MoveBeyond(ArrowPath path)
    {
        // Tools can remove an arrow without a path.
        var direction = path.IsValid ? path.Last.Direction : path.Arrow.direction;
        _tiles.Insert(0, _tiles[0] + direction.GetOffset());
        ReinitBody(hidden: path.Collision.CollisionTile is { } blade ? Math.Max(0, _tiles.IndexOf(blade)) : 0);
    }

    /// <summary>Moves a blocked arrow to its obstacle and back.</summary>
    async Task MoveToLockV2(ArrowPath path)
    {
        if (_isAnimating)
            return;
        _isAnimating = true;
        await CrawlToObstacle(path);
        await CrawlBack(path);
        if (Arrow != path.Arrow)
            return;
        RaiseResult(path, moveout: false);
        _isAnimating = false;
        // The arrow was removed from the board during its movement, so its view now follows.
        if (_waitingEscape is { } escape)
            MoveOutV2(escape).Forget();
    }

    async Task CrawlToObstacle(ArrowPath path)
    {
        var speed = GetSpeedSettings(path.Arrow);
        for (var step = 0; step < path.Length && Arrow == path.Arrow; step++)
        {
            var tile = path.GetTile(step);
            // The path of an arrow that its neighbour blocks begins on the arrow's own cell.
            if (!_tiles.Contains(tile))
                _tiles.Insert(0, tile);
            ReinitBody();
            LightPipe(path.Arrow, tile);
            path.Collision.ReportPathPoint(tile, isLast: false);
            await Wait.Seconds(speed.GetDelay(step) / 1000f);
        }
        if (Arrow == path.Arrow && path.Collision.CollisionTile is { } obstacle)
            path.Arrow.featureController?.PlayFeatureShake(obstacle, path.Arrow.direction).Forget();
    }

    async Task CrawlBack(ArrowPath path)
    {
        while (Arrow == path.Arrow && _tiles.Count > path.Arrow.Tiles.Count)
        {
            var tile = _tiles[0];
            _tiles.RemoveAt(0);
            ReinitBody();
            path.Collision.ReportPathPoint(tile, isLast: _tiles.Count == path.Arrow.Tiles.Count);
            await Wait.Seconds(GetSpeedSettings(path.Arrow).FrameDelayTo / 1000f);
        }
    }

    /// <summary>Shows the dot on one of the arrow's cells that its tail has left, counted from the tail.</summary>
    static void ShowDot(Arrow arrow, int index)
    {
        if (!arrow.IsPreviewMode && ServiceLocator.DotsController.TryGetDot(arrow.Tiles[^(index + 1)], out var dot))
            dot.GetSceneObject().Active = true;
    }

    static bool ShakeObstacle(ArrowPath path)
    {
        if (path.Arrow.featureController is not { } features || !features.TryGetFeatureOnArrowPath(path, out var feature))
            return false;
        features.PlayFeatureShake(feature, path.Arrow.direction).Forget();
        return true;
    }

    void LightPipe(Arrow arrow, Cell tile)
    {
        if (arrow.featureController is { } features && features.TryGetFeature(tile, out var feature) && feature is PipeFeatureView pipe)
            pipe.SetFxActive(true, CurrentColor);
    }

    static SpriteRiruvUpeedEntry GetSpeedSettings(Arrow arrow) =>
        Data.Configs.Animations.ArrowAnimations.GetSpeedSettings(arrow.controller!.GetCollectedStreak());
}
