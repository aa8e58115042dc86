using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Drawing;
using Quillon.Vexilar;

namespace Gameplay.Level.Revedo.View;

/// <summary>Shows an arrow as a mesh in place of its line: whatever the line does, the mesh does too.</summary>
public sealed class ArrowMeshSkin : Component
{
    readonly LineRenderer _line, _core;
    readonly VexilarArrow _arrow;
    readonly PointListArrowPath _path;
    readonly ArrowTip? _head, _tail;
    readonly MeshRenderer _mesh;
    readonly ArrowColorController _colors;
    List<Vector3> _points = [];
    Color? _color;

    public ArrowMeshSkin(LineRenderer line, VexilarArrow arrow)
    {
        (_line, _arrow, _head, _tail) = (line, arrow, arrow.arrowHead, arrow.arrowTail);
        (_path, _mesh, _colors) = (arrow.Get<PointListArrowPath>()!, arrow.Get<MeshRenderer>()!, arrow.Get<ArrowColorController>()!);
        line.Enabled = false;
        _path.smoothCorners = false;        // those of the line are round already
        arrow.Get<MeshCollider>()!.Enabled = false;     // one may tap anywhere in the arrow's cells
        Object.Add(arrow.Object);
        _core = new();
        Object.Add(_core.Object);       // over the mesh
    }

    protected override void OnLateFrame()
    {
        ShowCore();
        _mesh.SortingOrder = _line.SortingOrder;
        _mesh.Enabled = _line.Count > 1;
        if (!_mesh.Enabled)
            return;
        TakeShape();
        TakeColor();
    }

    /// <summary>The view shows another arrow next.</summary>
    protected override void OnDisabled() => _color = null;

    void TakeShape()
    {
        var (head, tail) = (_line.EndShape is null ? null : _head, _line.StartShape is null ? null : _tail);
        _points.Clear();
        _points.AddRange(_line.Points);
        // The line's own ends are round.
        var end = _line.Width / 2;
        MeshArrow.Lengthen(CollectionsMarshal.AsSpan(_points), tail?.GetLength() ?? end, _line.EndOverhang + (head?.GetLength() ?? end));
        if (_arrow.arrowHead == head && _arrow.arrowTail == tail && _points.SequenceEqual(_path.path))
            return;
        (_arrow.arrowHead, _arrow.arrowTail) = (head, tail);
        (_path.path, _points) = (_points, _path.path);
        _arrow.UpdateArrow(updatePath: true, updateBodyTipData: true);
    }

    void TakeColor()
    {
        var color = _line.StartColor;
        _mesh.Color = Color.White.WithAlpha(color.A);
        color = color.WithAlpha(1);
        if (_color == color)
            return;
        _color = color;
        _colors.Initialize([color], 0);
    }

    void ShowCore()
    {
        _core.Enabled = _line.CoreWidth > 0;
        if (!_core.Enabled)
            return;
        _core.SetPoints(_line.Points);
        (_core.Width, _core.EndOverhang, _core.SortingOrder) = (_line.CoreWidth, _line.EndOverhang, _line.SortingOrder);
        _core.StartColor = _core.EndColor = _line.CoreColor;
    }
}
