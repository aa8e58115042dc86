using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;

namespace EngineTests.Drawing;

public class HitTestTests
{
    static readonly Ray Down = new(new(0, 10, 0), -Vector3.UnitY);

    [Fact]
    public void ARayHitsTheNearestObjectWithinItsLength()
    {
        using var game = new GameDriver();
        var low = AddBox(game, Vector3.Zero);
        var high = AddBox(game, new(0.5f, 3, 0));       // the ray only touches its side
        var aside = AddBox(game, new(2, 5, 0));
        Assert.Same(high, HitTest.Ray(Down, 100));
        Assert.Same(low, HitTest.Ray(new(new(0, -10, 0), Vector3.UnitY), 100));
        // The top of the upper box is 6.5 below the ray's origin.
        Assert.Null(HitTest.Ray(Down, 6.4f));
        Assert.Same(high, HitTest.Ray(Down, 6.6f));
        high.Object.Layer = 4;
        Assert.Same(low, HitTest.Ray(Down, 100, layerMask: ~(1 << 4)));
        Assert.Same(high, HitTest.Ray(Down, 100, layerMask: 1 << 4));
        high.Enabled = false;
        Assert.Same(low, HitTest.Ray(Down, 100));
        low.Object.Active = false;
        Assert.Null(HitTest.Ray(Down, 100));
        aside.Transform.LocalPosition = new(1, 5, 0);
        aside.Transform.LocalScale = new(2.1f, 1, 1);   // wide enough to reach the ray
        Assert.Same(aside, HitTest.Ray(Down, 100));
        aside.Destroy();
        Assert.Null(HitTest.Ray(Down, 100));
    }

    [Fact]
    public void ASphereFindsAllObjectsThatItOverlaps()
    {
        using var game = new GameDriver();
        var board = game.App.World.Add(new SceneObject());
        board.Transform.LocalPosition = new(10, 0, 0);
        board.Transform.LocalEuler = new(0, 90, 0);
        var boxes = Enumerable.Range(0, 5).Select(i => board.Add(new BoxCollider { Centre = new(i, 0, 0) })).ToList();
        var found = new List<Collider> { boxes[4] };    // replaced by each call
        HitTest.Sphere(new(10, 0, -1), 0.7f, found);    // the rotated row of boxes extends towards -z
        Assert.Equal(boxes[..3], found);
        HitTest.Sphere(new(10.9f, 0.9f, -1), 0.5f, found);
        Assert.Empty(found);                            // within 0.5 along each axis, but not from the corner
        HitTest.Sphere(new(10, 0, -1), 0.7f, found, layerMask: 1 << 5);
        Assert.Empty(found);
    }

    [Fact]
    public void AChangedMeshIsHitAtItsNewTriangles()
    {
        using var game = new GameDriver();
        var mesh = new Mesh();
        var collider = game.App.World.Add(new MeshCollider { Mesh = mesh });
        Assert.Null(HitTest.Ray(Down, 100));
        mesh.Fill([new(-1, 0, -1), new(-1, 1, 3), new(3, 0, -1)], [0, 1, 2]);
        Assert.Same(collider, HitTest.Ray(Down, 100, HitTest.AllLayers, out var hit));
        Assert.Equal(0.25f, hit.Y, 1e-5f);      // the triangle rises from 0 at z = -1 to 1 at z = 3
        Assert.Same(collider, HitTest.Ray(new(new(0, -10, 0), Vector3.UnitY), 100));        // from behind
        Assert.Null(HitTest.Ray(new(new(2, 10, 2), -Vector3.UnitY), 100));                  // within its bounds, but beside it

        // The nearest edge is 1.4 away.
        var found = new List<Collider>();
        HitTest.Sphere(new(2, 0.5f, 2), 1.3f, found);
        Assert.Empty(found);
        HitTest.Sphere(new(2, 0.5f, 2), 1.5f, found);
        Assert.Equal([collider], found);

        mesh.Fill([new(4, 0, 4), new(4, 0, 5), new(5, 0, 4)], [0, 1, 2]);
        Assert.Null(HitTest.Ray(Down, 100));
        collider.Transform.LocalPosition = new(-4.1f, 0, -4.1f);
        Assert.Same(collider, HitTest.Ray(Down, 100));
    }

    static BoxCollider AddBox(GameDriver game, Vector3 at)
    {
        var box = new BoxCollider();
        box.Transform.LocalPosition = at;
        return game.App.World.Add(box);
    }
}
