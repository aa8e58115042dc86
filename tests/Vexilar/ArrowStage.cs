using System.Numerics;
using Driver;
using Engine.Drawing;
using Quillon.Vexilar;

namespace VexilarTests;

/// <summary>A scene with a single arrow.</summary>
sealed class ArrowStage : IDisposable
{
    readonly GameDriver _game = new();

    public ArrowStage(ArrowPath path, params BodyRenderer[] bodies)
    {
        Arrow = new() { arrowPath = path, bodyRenderers = [.. bodies.Select(static body => new MultiBodyItem { bodyRenderer = body })] };
        Arrow.Object.Add(new MeshFilter());
        _game.App.World.Add(Arrow);
    }

    public VexilarArrow Arrow { get; }

    public static PointListArrowPath Through(params Vector3[] points) =>
        new() { path = [.. points], upDirectionType = PointListArrowPath.UpDirectionMode.ConstantUp };

    public void Dispose() => _game.Dispose();

    /// <summary>Builds the arrow with its current settings, and returns its mesh.</summary>
    public Mesh Rebuild()
    {
        Arrow.UpdateArrow(updatePath: true, updateBodyTipData: true);
        return Arrow.Get<MeshFilter>()!.Mesh!;
    }
}
