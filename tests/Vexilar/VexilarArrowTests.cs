using System.Numerics;
using Engine;
using Engine.Drawing;
using Quillon.Vexilar;
using SkiaSharp;
using static VexilarTests.ArrowStage;

namespace VexilarTests;

public class VexilarArrowTests
{
    static readonly Vector3 X = Vector3.UnitX, Z = Vector3.UnitZ;

    [Fact]
    public void AnyArrowHasALimitedMeshNearItsPath()
    {
        using var stage = new ArrowStage(new PointListArrowPath());
        var arrows = new RandomArrows(seed: 3);
        for (var i = 0; i < 10_000; i++)
        {
            arrows.Change(stage.Arrow);
            stage.Arrow.UpdateArrow(updatePath: true, updateBodyTipData: true);
            var path = stage.Arrow.arrowPath!.GetCalculatedPath();
            // Half the diagonal of the widest part, and half a tip, as only the ends of a straight tip are on a path that bends.
            var reach = 0.72f * RandomArrows.Widest + RandomArrows.LongestTip / 2;
            foreach (var mesh in stage.Arrow.arrowRenderers.Select(static renderer => renderer.arrowMesh))
            {
                Assert.True(mesh.vertices.Count < 8000, $"Arrow {i} has {mesh.vertices.Count} vertices");
                foreach (var vertex in mesh.vertices)
                    Assert.True(DistanceTo(path, vertex) < reach, $"Arrow {i} has a vertex at {vertex}");
                Assert.True(mesh.normals.TrueForAll(static normal => float.IsFinite(normal.LengthSquared())), $"Arrow {i} has a normal that isn't one");
            }
        }
    }

    [Fact]
    public void ColoursAlongTheBodyHaveSharpBorders()
    {
        var body = new OutlineBodyRenderer { colorMode = OutlineBodyRendererColorMode.ColorAlongBody, colors = [Half(SKColors.Red), Half(SKColors.Blue)] };
        using var stage = new ArrowStage(Through(Vector3.Zero, 2 * Z), body);
        var mesh = stage.Rebuild();
        Assert.Equal([0, 2, 1, 1, 2, 3, 4, 6, 5, 5, 6, 7], mesh.Triangles);
        Assert.Equal([0, 0, 1, 1, 1, 1, 2, 2], Rounded(mesh, static vertex => vertex.Z));
        Assert.Equal([-0.5f, 0.5f, -0.5f, 0.5f, -0.5f, 0.5f, -0.5f, 0.5f], Rounded(mesh, static vertex => vertex.X));
        Assert.Equal([.. Enumerable.Repeat(SKColors.Red, 4), .. Enumerable.Repeat(SKColors.Blue, 4)], mesh.Colors);

        static PathColor Half(SKColor color) => new() { percentage = 0.5f, startColor = color, endColor = color };
    }

    [Fact]
    public void AGradientBecomesAColourForEachPartBetweenItsKeys()
    {
        var colors = new List<PathColor>();
        BodyRenderer.SetColorsToGradient(colors, Gradient.Of(Color.White, Color.Black));
        Assert.Equal([(1, SKColors.White, SKColors.Black)], colors.Select(static color => (color.percentage, color.startColor, color.endColor)));

        // White up to a quarter, then black; transparent from three quarters on.
        var gradient = new Gradient
        {
            Colors = [new(0.25f, Color.White), new(0.25f, Color.Black)],
            Alphas = [new(0.75f, 1), new(0.75f, 0)],
        };
        BodyRenderer.SetColorsToGradient(colors, gradient);
        var parts = colors.Where(static color => color.percentage > 0).ToArray();
        Assert.Equal([0.25f, 0.5f, 0.25f], parts.Select(static part => MathF.Round(part.percentage, 3)));
        Assert.Equal([SKColors.White, SKColors.Black, SKColors.Black.WithAlpha(0)], parts.Select(static part => part.startColor));
        Assert.All(parts, static part => Assert.Equal(part.startColor, part.endColor));
    }

    /// <summary>Covers pieces and colours that end anywhere, and bends under the tips.</summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0.5f, 0.5f, true)]
    [InlineData(0.5f, 2, true)]
    [InlineData(2, 2, true)]
    [InlineData(2, 2, false)]
    public void EachRingOfTheBodyIsPerpendicularToThePath(float tail, float head, bool tipsBend)
    {
        Vector3[] path = [Vector3.Zero, 1.5f * X, new(1.5f, 0, 4), new(3, 0, 4)];
        using var stage = new ArrowStage(Through(path), Striped(), Striped());
        (stage.Arrow.bodyRenderers[0].lengthMode, stage.Arrow.bodyRenderers[0].length) = (LengthMode.Fixed, 0.8f);
        (stage.Arrow.arrowTail, stage.Arrow.arrowHead) = (Invisible(tail), Invisible(head));
        var rings = stage.Rebuild().Vertices.ToArray().Chunk(2).ToList();
        Assert.InRange(rings.Count, 8, 40);     // the body is neither missing nor endless
        // A straight tip over a bend doesn't align with the body, so the outer rings are left out.
        foreach (var ring in tipsBend ? rings : rings[1..^1])
        {
            var (middle, across) = ((ring[0] + ring[1]) / 2, ring[1] - ring[0]);
            var isOnCorner = path[1..^1].Any(corner => Vector3.Distance(corner, middle) < 0.001f);
            var leg = middle.Z is > 0.001f and < 3.999f ? Z : X;
            Assert.Equal(isOnCorner ? MathF.Sqrt(2) : 1, across.Length(), 0.001f);
            Assert.True(isOnCorner || MathF.Abs(Vector3.Dot(across, leg)) < 0.001f, $"The ring at {middle} lies along {across}");
        }

        static OutlineBodyRenderer Striped() => new()
        {
            scaleCorners = true,
            colorMode = OutlineBodyRendererColorMode.ColorAlongBody,
            colors = [new() { percentage = 0.3f }, new() { percentage = 0.6f }, new() { percentage = 0.1f }],
        };

        ArrowTip Invisible(float length)
        {
            var size = new Vector3(1, 1, length);
            return tipsBend ? new OutlineTip { size = size, followPath = true, outline = new() { edges = [] } } : new MeshTip { size = size };
        }
    }

    [Fact]
    public void ADisplacementCutsThePieceAtTheStart()
    {
        var (first, second) = (Plain(SKColors.Red), Plain(SKColors.Blue));
        using var stage = new ArrowStage(Through(Vector3.Zero, 3 * Z), first, second);
        foreach (var item in stage.Arrow.bodyRenderers)
            (item.lengthMode, item.length) = (LengthMode.Fixed, 1);
        // Each piece is given by its colour and its end.
        Assert.Equal("red 1, blue 2, red 3", Pieces(0));
        Assert.Equal("red 0.7, blue 1.7, red 2.7, blue 3", Pieces(0.3f));
        // A negative displacement also cuts 0.3 off the first piece, but begins with the last renderer.
        Assert.Equal("blue 0.7, red 1.7, blue 2.7, red 3", Pieces(-0.3f));
        Assert.Equal("red 1, blue 2, red 3", Pieces(-1));
        Assert.Equal("blue 1, red 2, blue 3", Pieces(-2));
        // Whole pieces are skipped: a million and one, which leaves half of a blue one.
        Assert.Equal("blue 0.5, red 1.5, blue 2.5, red 3", Pieces(1_000_001.5f));

        OutlineBodyRenderer Plain(SKColor color) => new() { outline = new() { color = color } };

        string Pieces(float displacement)
        {
            stage.Arrow.displacement = displacement;
            var mesh = stage.Rebuild();
            var ends = new List<string>();
            // Each piece has two vertices at its start, then two at its end.
            for (var i = 2; i < mesh.Vertices.Length; i += 4)
                ends.Add($"{(mesh.Colors[i] == SKColors.Red ? "red" : "blue")} {mesh.Vertices[i].Z:0.##}");
            return string.Join(", ", ends);
        }
    }

    [Fact]
    public void DashesHaveTheirLengthsAndClosedEnds()
    {
        var body = new OutlineBodyRenderer { outline = RoundOutline.Make(8), dashed = true, emptyLength = 0.5f, dashLength = 1 };
        using var stage = new ArrowStage(Through(Vector3.Zero, Z, 3 * Z), body);
        // The second dash reaches from 1.5 to 2.5.
        Assert.Equal([0, 1, -1.5f, 2.5f], Faces(0));
        Assert.Equal([0, 1, -1.5f, 2.5f], Faces(1.5f));
        // With a negative displacement, a gap begins there, and again after each whole pattern.
        Assert.Equal([-0.3f, 1.3f, -1.8f, 2.8f], Faces(-0.2f));
        Assert.Equal([-0.5f, 1.5f, -2, 3], Faces(-1.5f));
        // Drawing a pattern without any length would never end, so the gaps get their default length.
        body.dashLength = -1;
        body.emptyLength = 0;
        Assert.Equal((0, 0.1f), (body.dashLength, body.emptyLength));

        // Returns the positions of the closed ends, negative for those that face backwards.
        IEnumerable<float> Faces(float displacement)
        {
            stage.Arrow.bodyRenderers[0].displacement = displacement;
            var mesh = stage.Rebuild();
            return Enumerable.Range(0, mesh.Normals.Length).Where(i => MathF.Abs(mesh.Normals[i].Z) > 0.9f)
                .Select(i => MathF.Round(mesh.Vertices[i].Z * MathF.Sign(mesh.Normals[i].Z), 3)).Distinct();
        }
    }

    /// <summary>
    /// Expects the positions of the shapes along the body, each followed by its scale if that is less than 1. A shape shrinks if it
    /// has less than 0.5 on a side. Before the first one, 0.25 are enough.
    /// </summary>
    [Theory]
    [InlineData(RemainingSpaceMode.Scale, 2.8f, 0, "0.5 1.5 2.5*0.6")]          // 0.3 behind the last shape: 0.3 / 0.5 = 0.6
    [InlineData(RemainingSpaceMode.Hide, 2.8f, 0, "0.5 1.5")]
    [InlineData(RemainingSpaceMode.Render, 2.8f, 0, "0.5 1.5 2.5")]
    [InlineData(RemainingSpaceMode.Scale, 3, -0.3f, "0.2*0.8 1.2 2.2")]         // 0.2 before the first shape: 0.2 / 0.25 = 0.8
    [InlineData(RemainingSpaceMode.Scale, 3, 1000.3f, "0.8 1.8 2.8*0.4")]
    public void ShapesAlongTheBodyHandleTheRemainingSpaceByMode(RemainingSpaceMode mode, float length, float displacement, string expected)
    {
        var body = new ShapesBodyRenderer { remainingSpaceMode = mode, shapes = [new() { meshes = RoundOutline.Make(8).backFaceMeshes }] };
        using var stage = new ArrowStage(Through(Vector3.Zero, 0.7f * Z, length * Z), body);
        stage.Arrow.bodyRenderers[0].displacement = displacement;
        var shapes = stage.Rebuild().Vertices.ToArray().GroupBy(static vertex => MathF.Round(vertex.Z, 2));
        Assert.Equal(expected, string.Join(' ', shapes.Select(static vertices => $"{vertices.Key}{Scale(vertices.Max(static vertex => vertex.X) * 2)}")));

        static string Scale(float width) => width > 0.99f ? "" : $"*{width:0.#}";
    }

    /// <summary>Uses a box on top of the path, so that one side of its outline runs through the origin.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AConnectorFillsTheGapBetweenTheBodyAndItsTip(bool tail)
    {
        var (outer, inner) = (Box(-1, 1, 2), Box(-0.5f, 0.8f, 1));
        var connector = new BodyTipMeshItem();
        Outline.GenerateOutlineToOutlineFace(connector, outer, inner, tail);
        // The vertices 0 to 3 belong to the outer outline, 4 to 7 to the inner one, which stays open.
        Assert.Equal([4, 5, 6, 7], connector.innerVertices);
        Assert.Equal(24, connector.mesh.triangles.Count);
        Assert.Equal([-0.5f, 0.8f], connector.mesh.vertices[4..].Select(static vertex => vertex.X).Distinct().Order());
        Assert.DoesNotContain(connector.mesh.triangles.Chunk(3), static corners => corners.All(static corner => corner >= 4));

        static Outline Box(float left, float right, float height) => new()
        {
            edges = [new() { points = [.. new Vector2[] { new(left, 0), new(left, height), new(right, height), new(right, 0), new(left, 0) }.Select(static position => new OutlineEdgePoint { position = position })] }],
        };
    }

    [Fact]
    public void AnInvisibleArrowHasAnEmptyMeshAndRaisesItsUpdates()
    {
        using var stage = new ArrowStage(Through(Vector3.Zero, X), new OutlineBodyRenderer());
        var (arrow, updates) = (stage.Arrow, 0);
        arrow.OnUpdateArrow += () => updates++;
        arrow.UpdateArrow(updatePath: false, updateBodyTipData: false);         // the path has not been calculated yet
        Assert.Equal(0, arrow.Get<MeshFilter>()!.Mesh!.Triangles.Length);
        Assert.Equal(6, stage.Rebuild().Triangles.Length);
        arrow.StartPercentage = 1;
        Assert.Equal(0, stage.Rebuild().Triangles.Length);
        arrow.StartPercentage = 0;
        Assert.Equal(6, stage.Rebuild().Triangles.Length);
        arrow.arrowPath = null;
        Assert.Equal(0, stage.Rebuild().Triangles.Length);
        Assert.Equal(5, updates);
    }

    [Fact]
    public void ALocalPathIsIndependentOfTheObjectsPosition()
    {
        var path = Through(Vector3.Zero, X);
        path.local = true;
        using var stage = new ArrowStage(path, new OutlineBodyRenderer());
        stage.Arrow.Object.Add(path);
        var before = stage.Rebuild().Vertices.ToArray();
        stage.Arrow.Transform.LocalPosition = new(5, 6, 7);
        stage.Arrow.Transform.LocalEuler = new(10, 120, 30);
        Assert.All(stage.Rebuild().Vertices.ToArray().Zip(before), static pair => Assert.True(Vector3.Distance(pair.First, pair.Second) < 1e-5f));
    }

    [Fact]
    public void ThePartsDecideTheNumberOfMeshes()
    {
        var body = new OutlineBodyRenderer();
        body.outline.edges[0].meshIndex = 2;
        using var stage = new ArrowStage(Through(Vector3.Zero, X), body);
        var first = stage.Arrow.Object.Add(new MeshRenderer { SortingOrder = 7 });
        Assert.Equal(0, stage.Rebuild().Triangles.Length);
        Assert.Equal(["ArrowMesh1", "ArrowMesh2"], stage.Arrow.Object.Children.Select(static child => child.Name));
        Assert.Equal(6, stage.Arrow.Object.Children[1].Get<MeshFilter>()!.Mesh!.Triangles.Length);
        first.SortingOrder = 9;
        stage.Arrow.UpdateArrow(updatePath: false, updateBodyTipData: false);
        Assert.Equal(9, stage.Arrow.Object.Children[1].Get<MeshRenderer>()!.SortingOrder);
    }

    [Fact]
    public void RebuildingAnArrowAllocatesNoMemory()
    {
        var path = Through(Vector3.Zero, 2 * X, new(2, 0, 2), new(4, 0, 2));
        path.smoothCorners = true;
        var body = new OutlineBodyRenderer { outline = RoundOutline.Make(16), colorMode = OutlineBodyRendererColorMode.ColorAlongBody, dashed = true };
        using var stage = new ArrowStage(path, body, new ShapesBodyRenderer { shapes = [new() { meshes = body.outline.frontFaceMeshes }] });
        stage.Arrow.arrowTail = new VerticalOutlineTip { size = new(1, 0.1f, 0.5f), outline = body.outline };
        stage.Arrow.arrowHead = new OutlineTip { followPath = true, outline = body.outline };
        for (var i = 0; i < 100; i++)
            stage.Rebuild();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            stage.Rebuild();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    static float[] Rounded(Mesh mesh, Func<Vector3, float> part) => [.. mesh.Vertices.ToArray().Select(vertex => MathF.Round(part(vertex), 3))];

    static float DistanceTo(List<Vector3> path, Vector3 point)
    {
        var nearest = float.PositiveInfinity;
        for (var i = 1; i < path.Count; i++)
        {
            var segment = path[i] - path[i - 1];
            var share = segment == Vector3.Zero ? 0 : Math.Clamp(Vector3.Dot(point - path[i - 1], segment) / segment.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, Vector3.Distance(point, path[i - 1] + segment * share));
        }
        return nearest;
    }
}
