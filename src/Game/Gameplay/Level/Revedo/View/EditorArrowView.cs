using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Themes;

namespace Gameplay.Level.Revedo.View;

/// <summary>
/// Draws an arrow that never moves. Meant for new tools that edit levels; the game's own level editor uses the normal views.
/// </summary>
[Template("Arrows/EditorArrowView.prefab")]
public sealed class EditorArrowView : Component, IArrowView
{
    readonly ArrowChain _chain;

    public EditorArrowView()
    {
        _chain = new(Object);
        Object.Add(new PoolItemDefault());
    }

    public Arrow? Arrow { get; private set; }
    public bool AllowAutoDestroy { get; set; } = true;
    public Transform Head => _chain.Head?.Transform ?? Transform;
    public SceneObject SceneObject => Object;
    public Color CurrentColor { get; private set; }
    public Vector3 Center => Transform.Position;

    public void Setup(Arrow arrow)
    {
        Arrow = arrow;
        ReinitBody();
    }

    public void ReinitBody()
    {
        if (Arrow is { Tiles.Count: > 0 })
            _chain.Build(Arrow.Tiles, Arrow.Tiles.Count, hidden: 0, CurrentColor).AsTask().Forget();
    }

    public void Move(Vector3 worldPosition) => Log.Warning("You can't move arrow in the Editor");

    public void SetTargetColor(Color color) => CurrentColor = color;

    /// <summary>Changes the arrow's colour. There is no animation if any cell of the board has a colour of its own.</summary>
    public void UpdateColorArrow(bool withAnimation, IReadOnlyList<ArrowPartData>? arrowPartData, ILevelColorTheme? colorTheme)
    {
        var hasOwnColors = colorTheme != null && arrowPartData is { Count: > 0 };
        foreach (var (tile, _, sprite) in _chain.Segments)
        {
            if (hasOwnColors && colorTheme!.OwnColorOf(Arrow!, tile, arrowPartData!) is { } own)
                sprite.Color = own;
            else if (withAnimation && !hasOwnColors)
                sprite.TweenColor(CurrentColor, seconds: ColorsConfig.Instance.TimeToggleColor).LinkTo(sprite);
            else
                sprite.Color = CurrentColor;
        }
    }

    public void BlinkOnCollided() { }

    public void Dispose()
    {
        _chain.Clear();
        Arrow?.OnRemove();
        Arrow = null;
    }

    protected override void OnDestroyed() => Dispose();
}
