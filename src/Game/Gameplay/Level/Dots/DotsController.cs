using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using DataStorage;
using Engine;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.Configs;
using Kesh.Services;
using Services;

namespace Gameplay.Level.Dots;

/// <summary>
/// Holds the dots below the arrows, by cell. Its object is the root of the grid: cell (x, y) has the local position (x, 0, y), in
/// cells.
/// </summary>
public sealed class DotsController : Component, IDotsController
{
    readonly Dictionary<Cell, IPoolItem> _dots = [];

    /// <summary>The size of a cell, in local units of the grid's root.</summary>
    public float CellSize { get; init; } = 1;

    public Transform GridRoot => Transform;
    public IEnumerable<SceneObject> Dots => _dots.Values.Select(static dot => dot.GetSceneObject());

    public void RegisterDot(Cell tile, IPoolItem dot) => _dots[tile] = dot;

    public bool TryGetDot(Cell tile, [MaybeNullWhen(false)] out IPoolItem dot) => _dots.TryGetValue(tile, out dot);

    public Vector3 CellToWorldCenter(Cell cell) => Transform.PointToWorld(new(CellSize * cell.X, 0, CellSize * cell.Y));

    public bool WorldToCell(Vector3 world, out Cell cell)
    {
        var local = Transform.PointToLocal(world) / Math.Max(CellSize, float.Epsilon);
        cell = new(Maths.Round(local.X), Maths.Round(local.Z));
        // The grid has no end, so each position has a cell.
        return true;
    }

    public void ClearDots()
    {
        foreach (var dot in _dots.Values)
            ServiceLocator.Pool.ReturnToPool(dot);
        _dots.Clear();
    }

    public void UpdateColor(bool isDark, bool withAnimation)
    {
        var colors = ColorsConfig.Instance;
        var color = colors.GetDotColor(isDark);
        foreach (var dot in Dots)
        {
            if (dot.Find<SpriteRenderer>(inactiveToo: true) is not { } sprite)
                continue;
            // A dot that is still lit would fade back to the colour of the other theme.
            Tween.EndAll(sprite);
            if (withAnimation)
                sprite.TweenColor(color, seconds: colors.TimeToggleColor).LinkTo(sprite);
            else
                sprite.Color = color;
        }
    }

    protected override void OnCreated()
    {
        GlobalServiceContainer.Register<IDotsController>(this);
        Data.Gameplay.OnToggleTheme += UpdateColor;
    }

    protected override void OnDestroyed() => Data.Gameplay.OnToggleTheme -= UpdateColor;
}
