using Engine;
using Engine.Assets;
using Engine.Drawing;
using Gameplay.Level.Revedo.Boosters;
using Look;

namespace Gameplay.Level.Revedo.View;

[Template("Arrows/LineRendererArrowView.prefab")]
public sealed partial class LineRendererArrowView
{
    readonly Transform _headTransform, _trailTransform;
    readonly LineRenderer _line;
    readonly LineRendererArrowPath _lineRendererArrowPath;
    readonly LineRendererColorHandler _lineRendererColorHandler;

    public LineRendererArrowView()
    {
        _line = Object.Add(new LineRenderer { Width = ArrowShapes.ShaftWidth });
        _lineRendererArrowPath = Object.Add(new LineRendererArrowPath { cornerRadius = ArrowShapes.BendRadius, cornerSegments = 12 });
        _lineRendererColorHandler = Object.Add(new LineRendererColorHandler());
        Object.Add(new ArrowBlockAnimation());
        _headTransform = Object.Add(new SceneObject("Head")).Transform;
        _trailTransform = Object.Add(new SceneObject("Trail")).Transform;
        Object.Add(new RendererHintAnimation(_headTransform, HeadOffset));
    }
}
