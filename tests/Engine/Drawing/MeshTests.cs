using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using SkiaSharp;
using static EngineTests.Drawing.BoardStage;

namespace EngineTests.Drawing;

public class MeshTests
{
    [Fact]
    public void InconsistentMeshDataIsRejected()
    {
        var mesh = new Mesh();
        Vector3[] corners = [Vector3.Zero, Vector3.UnitZ, Vector3.UnitX];
        Assert.Throws<ArgumentException>(() => mesh.Fill(corners, [0, 1, 3]));
        Assert.Throws<ArgumentException>(() => mesh.Fill(corners, [0, 1, -1]));
        Assert.Throws<ArgumentException>(() => mesh.Fill(corners, [0, 1, 2], colors: [SKColors.Red]));
        mesh.Fill(corners, [0, 1, 2]);
        Assert.Equal([Vector3.UnitY, Vector3.UnitY, Vector3.UnitY], mesh.Normals);
        Assert.Equal([SKColors.White, SKColors.White, SKColors.White], mesh.Colors);
    }

    /// <summary>Also covers meshes drawn from the cached picture of resting objects.</summary>
    [Fact]
    public void AChangedMeshIsRedrawnAtOnceWithoutSeams()
    {
        using var stage = new BoardStage();
        var mesh = new Mesh();
        var filter = stage.Game.App.World.Add(new MeshFilter { Mesh = mesh });
        filter.Object.Add(new MeshRenderer());
        // The cache needs more than 50 objects.
        for (var i = 0; i < 60; i++)
            stage.AddLine(Gold, new(-2.8f, 0, i * 0.01f), new(-2.7f, 0, i * 0.01f));
        Fill(upperEdge: 0);
        stage.DrawUntilCached();
        Fill(upperEdge: 1.5f);
        Assert.True(Redrawing.IsDue);

        using var shot = stage.Game.Shot();
        shot.Shows(Ground, -0.5f, -0.5f);
        shot.Shows(Blue, -0.5f, 1.2f);
        shot.Shows(Red, 0.5f, 1.2f);
        // In this row of pixels, only the one in which the squares meet may have a mixed colour.
        const int Row = 180, Meeting = Window / 2;
        var (blue, red) = (shot.At(Meeting - 50, Row), shot.At(Meeting + 50, Row));
        for (var x = Meeting - 50; x < Meeting + 50; x++)
            Assert.True(x == Meeting || shot.At(x, Row) == blue || shot.At(x, Row) == red, $"A seam at {x}");

        // Fills the mesh with a blue square on the left and a red one on the right.
        void Fill(float upperEdge)
        {
            // The squares meet inside a pixel, where a seam would show.
            const float Middle = 0.003f;
            Vector3[] left = Square(-1, Middle), right = Square(Middle, 1);
            // A golden square covers the blue one, but is invisible, as it is turned over.
            int[] triangles = [0, 1, 2, 0, 2, 3], turnedOver = [0, 2, 1, 0, 3, 2];
            mesh.Fill(
                [.. left, .. right, .. left],
                [.. triangles, .. triangles.Select(static corner => corner + 4), .. turnedOver.Select(static corner => corner + 8)],
                colors: [.. Enumerable.Repeat(Blue.ToSkia(), 4), .. Enumerable.Repeat(Red.ToSkia(), 4), .. Enumerable.Repeat(Gold.ToSkia(), 4)]);

            Vector3[] Square(float from, float to) =>
                [new(from, 0, upperEdge - 1), new(from, 0, upperEdge), new(to, 0, upperEdge), new(to, 0, upperEdge - 1)];
        }
    }

    [Fact]
    public void LightShowsASolidFromAllSidesAndLeavesColoursThatFaceTheCamera()
    {
        using var stage = new BoardStage();
        // A square, with one point above it and one below.
        var mesh = new Mesh();
        mesh.Fill(
            [new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 1), new(1, 0, -1), new(0, 2, 0), new(0, -2, 0)],
            [0, 1, 4, 1, 2, 4, 2, 3, 4, 3, 0, 4, 1, 0, 5, 2, 1, 5, 3, 2, 5, 0, 3, 5],
            normals: [-Vector3.UnitX, Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitZ, Vector3.UnitY, -Vector3.UnitY],
            colors: [.. Enumerable.Repeat(Blue.ToSkia(), 6)]);
        var filter = stage.Game.App.World.Add(new MeshFilter { Mesh = mesh });
        filter.Object.Add(new MeshRenderer { Light = new(From: new(-0.5f, 0.5f), Shade: 0.5f, Shine: 0.3f) });

        using var shot = stage.Game.Shot();
        shot.Save("solid");
        shot.Shows(Blue, 0, 0);
        var (lit, dark) = (shot.At(220, 300), shot.At(380, 300));
        Assert.True(lit.Green > dark.Green + 40, $"{lit} {dark}");
        Assert.Equal(new(199, 199, 401, 401), shot.Ink());      // 200 pixels with smooth edges

        // A solid of three times the size looks the same if the camera shows three times as much. It is turned, so that its normals
        // are slanted.
        filter.Transform.LocalEuler = new(0, 0, 45);
        using var turned = stage.Game.Shot();
        filter.Transform.LocalScale = new(3);
        stage.Camera.Zoom *= 3;
        using var scaled = stage.Game.Shot();
        Assert.Equal((turned.At(250, 300), turned.At(350, 300)), (scaled.At(250, 300), scaled.At(350, 300)));
    }
}
