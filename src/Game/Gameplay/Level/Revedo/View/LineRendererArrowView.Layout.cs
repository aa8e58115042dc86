using Engine;
using Engine.Assets;
using Engine.Drawing;
using Look;

namespace Gameplay.Level.Revedo.View;

[Template("Arrows/LineRendererArrowView.prefab")]
public sealed partial class LineRendererArrowView
{
    readonly Transform _headTransform, _trailTransform;
    readonly LineRendererArrowPath _lineRendererArrowPath;
    readonly LineRendererColorHandler _lineRendererColorHandler;

    public LineRendererArrowView()
    {
        var head = new SpriteRenderer { Shape = ArrowShapes.Head };
        // The head's object stands where the line ends, looks ahead, and carries the picture before it.
        head.Transform.LocalPosition = new(0, 0, HeadOffset);
        head.Transform.LocalEuler = new(90, 0, 90);
        _headTransform = Object.Add(new SceneObject("Head")).Transform;
        _headTransform.Object.Add(head.Object);
        _trailTransform = Object.Add(new SceneObject("Trail")).Transform;

        Object.Add(new LineRenderer { Width = ArrowShapes.ShaftWidth, StartShape = ArrowShapes.Tail });
        _lineRendererArrowPath = Object.Add(new LineRendererArrowPath { cornerRadius = ArrowShapes.BendRadius });
        _lineRendererColorHandler = Object.Add(new LineRendererColorHandler { HeadSprite = head });
        Object.Add(new ArrowBlockAnimation());
    }
}
