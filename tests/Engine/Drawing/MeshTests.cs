using System.Numerics;
using Driver;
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
        Fill(0);
        stage.DrawUntilCached();
        Fill(1.5f);

        using var shot = stage.Game.Shot();
        shot.Shows(Ground, -0.5f, -0.5f);
        shot.Shows(Blue, -0.5f, 1.2f);
        shot.Shows(Red, 0.5f, 1.2f);
        // Only the pixel in which the two squares meet may have a mixed colour.
        var (left, right) = (shot.At(250, 180), shot.At(350, 180));
        for (var x = 250; x < 350; x++)
            Assert.True(shot.At(x, 180) == left || shot.At(x, 180) == right || x == 300, $"A seam at {x}");

        void Fill(float z)
        {
            // Two squares that meet within a pixel, where a seam would show. A third one covers the first, but is turned over,
            // which makes it invisible.
            var places = new Vector3[] { new(-1, 0, z - 1), new(-1, 0, z), new(0.003f, 0, z), new(0.003f, 0, z - 1) };
            var step = new Vector3(1.003f, 0, 0);
            SKColor[] colors = [.. Enumerable.Repeat(Blue.ToSkia(), 4), .. Enumerable.Repeat(Red.ToSkia(), 4), .. Enumerable.Repeat(Gold.ToSkia(), 4)];
            mesh.Fill([.. places, .. places.Select(place => place + step), .. places], [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7, 8, 10, 9, 8, 11, 10], colors: colors);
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
