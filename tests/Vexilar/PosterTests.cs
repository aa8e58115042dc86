using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using Quillon.Vexilar;
using SkiaSharp;

namespace VexilarTests;

/// <summary>Draws a poster with all combinations of an arrow's parts: see out/arrows.png.</summary>
public class PosterTests
{
    /// <summary>The poster's size, in pixels. It is drawn larger by <c>Oversize</c> and scaled down for smooth edges.</summary>
    const int Width = 1500, Height = 2000, Oversize = 2;

    /// <summary>Positions and sizes in the scene, in units.</summary>
    const float ViewHeight = 20, ColumnWidth = 2.42f, RowHeight = 2.5f, FirstRow = -0.35f;

    const int Columns = 6;

    /// <summary>The rotation of the camera, in degrees: it looks down at an angle.</summary>
    static readonly Vector3 CameraAngles = new(50, 0, 0);

    /// <summary>The scale of the arrows in each row, so that all rows have the same width.</summary>
    static readonly float[] Scales = [0.66f, 0.66f, 0.66f, 0.5f];

    static readonly Color Ground = Color.Parse("#17323B"), Shadow = Color.Black.WithAlpha(0.22f);
    static readonly Color Flamingo = Color.Parse("#FF80B0"), Goldfinch = Color.Parse("#F7C53C");

    [Fact]
    public void EachPathWorksWithEachBodyAndEachTip()
    {
        using var game = new GameDriver(Width * Oversize, Height * Oversize);
        var camera = game.App.World.Add(new Camera { Background = Ground, Zoom = ViewHeight / 2 });
        camera.Transform.LocalEuler = CameraAngles;
        camera.Transform.LocalPosition = -30 * camera.Transform.Forward;

        Func<(ArrowTip Tail, ArrowTip Head)>[] tips = [Parts.Cones, Parts.Plates, Parts.Drops];
        for (var column = 0; column < Columns; column++)
            foreach (var (row, path) in Parts.Paths().Index())
            {
                var (tail, head) = tips[column % tips.Length]();
                var arrow = Parts.Arrow(path, column < Columns / 2 ? Parts.Tube(head) : Parts.Beads(), tail, head);
                Hang(arrow, (column - (Columns - 1) / 2f) * ColumnWidth, FirstRow - row * RowHeight, Scales[row]);
            }
        var (coneTail, coneHead) = Parts.Cones();
        Hang(Parts.Arrow(Parts.Loop(), Parts.Tube(coneHead), coneTail, coneHead), x: -0.2f, y: 5.2f, scale: 2.7f);

        using var large = game.Shot();
        using var picture = large.Resize(new SKSizeI(Width, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        picture.Save("arrows");

        void Hang(VexilarArrow arrow, float x, float y, float scale)
        {
            game.App.World.Add(arrow);
            arrow.Transform.LocalPosition = camera.Transform.Right * x + camera.Transform.Up * y;
            arrow.Transform.LocalScale = new(scale);
            arrow.UpdateArrow(updatePath: true, updateBodyTipData: true);
            var size = arrow.Get<MeshRenderer>()!.Bounds.Size;
            Assert.True(size.X > scale && size.Z > scale, $"The arrow at {x} {y} is only {size} large");
            CastShadow(arrow);
        }
    }

    /// <summary>Adds the arrow's shadow on a floor below it.</summary>
    static void CastShadow(VexilarArrow arrow)
    {
        // The light comes from the upper left, so the shadow of a higher point lies further to the lower right.
        var (mesh, shadow) = (arrow.Get<MeshFilter>()!.Mesh!, new Mesh());
        shadow.Fill([.. mesh.Vertices.ToArray().Select(static vertex => new Vector3(vertex.X + 0.35f * vertex.Y + 0.25f, -0.5f, vertex.Z - 0.3f * vertex.Y - 0.1f))], mesh.Triangles);
        var floor = arrow.Object.Add(new SceneObject("Shadow"));
        floor.Add(new MeshFilter { Mesh = shadow });
        floor.Add(new MeshRenderer { Color = Shadow, SortingOrder = -1 });
    }

    static class Parts
    {
        const int Sides = 16;
        const float Thickness = 0.34f, HeadWidth = 0.8f, HeadLength = 0.7f;

        static readonly Outline Round = RoundOutline.Make(Sides);

        public static VexilarArrow Arrow(ArrowPath path, BodyRenderer body, ArrowTip tail, ArrowTip head)
        {
            var arrow = new VexilarArrow { arrowPath = path, arrowTail = tail, arrowHead = head, bodyRenderers = [new() { bodyRenderer = body }] };
            path.local = true;
            foreach (var part in new Component[] { path, body, tail, head, new MeshFilter(), new MeshRenderer { Light = new(From: new(-0.5f, 0.6f), Shade: 0.45f, Shine: 0.5f) } })
                arrow.Object.Add(part);
            return arrow;
        }

        public static ArrowPath[] Paths()
        {
            return
            [
                new PointToPointArrowPath { pointA = new(-1.2f, 0, -1.2f), pointB = new(1.2f, 0, 1.2f) },
                new PointListArrowPath
                {
                    path = [new(-1.2f, 0, -1.3f), new(-1.2f, 0, 0.5f), new(0.3f, 0, 0.5f), new(0.3f, 0, -0.9f), new(1.2f, 0, -0.9f), new(1.2f, 0, 1.5f)],
                    smoothCorners = true, smoothRadius = 0.45f, smoothSegments = 12,
                },
                new CircleArrowPath { radius = 1.2f * Vector3.UnitZ, axis = Vector3.UnitY, startAngle = 30, endAngle = 330, levelOfDetail = 60, upDirectionRollAngle = 90 },
                Loop(),
            ];
        }

        /// <summary>
        /// Returns a path that crosses itself: to the right, up, back, and out through the middle. On the picture, x points
        /// right, y up and z towards the viewer.
        /// </summary>
        public static BezierArrowPath Loop()
        {
            var path = new BezierArrowPath { levelOfDetail = 24, upDirectionType = BezierArrowPath.UpDirectionMode.ConstantUp };
            path.bezierSpline.points =
            [
                Point(new(-2.1f, -0.75f, 0.2f), new(0.7f, -0.25f, 0)),
                Point(new(0, -0.9f, 0), new(0.55f, 0, 0)),
                Point(new(0.95f, 0.05f, -0.1f), new(0, 0.5f, 0)),
                Point(new(0, 0.95f, -0.3f), new(-0.5f, 0, -0.1f)),
                Point(new(-0.85f, 0.2f, -0.5f), new(0, -0.45f, 0)),
                Point(new(0.1f, -0.15f, 0.2f), new(0.5f, 0.1f, 0.4f)),
                Point(new(2.1f, 0.45f, 0.9f), new(0.6f, 0.2f, 0)),
            ];
            return path;

            static BezierSplinePoint Point(Vector3 at, Vector3 handle) =>
                new() { position = ToScene(at), inTangent = ToScene(at - handle), outTangent = ToScene(at + handle) };

            static Vector3 ToScene(Vector3 place)
            {
                // The loop is drawn as it appears in the picture, so it is turned like the camera, whose z axis points away from the
                // viewer.
                var seenFromCamera = place with { Z = -place.Z };
                return Vector3.Transform(seenFromCamera, Maths.FromEuler(CameraAngles));
            }
        }

        public static OutlineBodyRenderer Tube(ArrowTip head)
        {
            var body = new OutlineBodyRenderer
            {
                outline = Round, size = new(Thickness), smoothPath = true, lod = 24,
                colorMode = OutlineBodyRendererColorMode.ColorAlongBody, colors = Colors(),
            };
            var hasCones = head is OutlineTip;
            if (hasCones)
            {
                // The tail's cone is as thick as the body, so there is no gap. The head's is wider, and a ring closes the gap.
                body.tailMeshConnector = [];
                body.headMeshConnector = [Ring()];
            }
            else
            {
                // Other tips don't cover the ends of the body.
                body.tailMeshConnector = [Lid(front: false)];
                body.headMeshConnector = [Lid(front: true)];
            }
            return body;
        }

        static BodyTipMeshItem Ring()
        {
            var ring = new BodyTipMeshItem();
            Outline.GenerateOutlineToOutlineFace(ring, Round, Round, tail: false);
            return ring;
        }

        static BodyTipMeshItem Lid(bool front)
        {
            var lid = new BodyTipMeshItem();
            Outline.GenerateFaceMesh(lid, Round, front);
            lid.innerVertices = [.. Enumerable.Range(0, lid.mesh.vertices.Count)];
            return lid;
        }

        public static ShapesBodyRenderer Beads() => new()
        {
            colors = Colors(),
            shapes =
            [
                new() { meshes = [Lathe(Ball)], scale = new(Thickness), spaceBefore = 0.18f, spaceAfter = 0.18f },
                new() { meshes = [Lathe(Ball)], scale = new(Thickness * 0.55f), spaceBefore = 0.12f, spaceAfter = 0.12f },
            ],
        };

        public static (ArrowTip Tail, ArrowTip Head) Cones() =>
            (new OutlineTip { outline = Round, size = new(Thickness, Thickness, 0.3f), followPath = true },
             new OutlineTip { outline = Round, size = new(HeadWidth, HeadWidth, HeadLength) });

        public static (ArrowTip Tail, ArrowTip Head) Plates()
        {
            return (Plate([new(-0.32f, 0), new(-0.32f, 0.5f), new(0, 0.3f), new(0.32f, 0.5f), new(0.32f, 0)], 0.45f),
                Plate([new(-0.18f, 0), new(-0.45f, -0.2f), new(0, HeadLength), new(0.45f, -0.2f), new(0.18f, 0)], HeadLength));

            static VerticalOutlineTip Plate(Vector2[] corners, float length)
            {
                var edges = corners.Zip([.. corners[1..], corners[0]], static (from, to) => new OutlineEdge { points = [new() { position = from }, new() { position = to }] });
                var outline = new Outline { edges = [.. edges] };
                outline.CalculateNormals();
                var (back, front) = (new MeshItem(), new MeshItem());
                Outline.GenerateFaceMesh(back, outline, front: false);
                Outline.GenerateFaceMesh(front, outline, front: true);
                (outline.backFaceMeshes, outline.frontFaceMeshes) = ([back], [front]);
                return new() { outline = outline, size = new(1, 0.4f, length) };
            }
        }

        public static (ArrowTip Tail, ArrowTip Head) Drops() =>
            (new MeshTip { meshes = [Lathe(Ball)], size = new(0.5f, 0.5f, 0.2f), lengthScale = 0.5f },
             new MeshTip { meshes = [Lathe(Drop)], size = new(HeadWidth, HeadWidth, HeadLength), lengthScale = HeadLength });

        static List<PathColor> Colors() => [new() { startColor = Flamingo, endColor = Goldfinch }];

        /// <summary>Returns a point on a half circle with a diameter of 1, the profile of a ball.</summary>
        static Vector2 Ball(float share) => new(MathF.Sin(share * MathF.PI) / 2, -MathF.Cos(share * MathF.PI) / 2);

        /// <summary>Returns a point on the profile of a drop, round at the base and pointed at the end.</summary>
        static Vector2 Drop(float share) => new(MathF.Sin(MathF.PI * MathF.Sqrt(share)) * (1 - share * 0.3f) / 2, share * 1.15f - 0.15f);

        /// <summary>Creates a mesh by rotating a line around the z axis.</summary>
        /// <param name="profile">
        /// Returns the distance from the axis and the position along it, for each share of the line.
        /// </param>
        static MeshItem Lathe(Func<float, Vector2> profile)
        {
            const int Rings = 12;
            var item = new MeshItem();
            for (var ring = 0; ring <= Rings; ring++)
            {
                var at = profile((float)ring / Rings);
                var direction = profile(MathF.Min((ring + 0.5f) / Rings, 1)) - profile(MathF.Max((ring - 0.5f) / Rings, 0));
                for (var side = 0; side <= Sides; side++)
                {
                    var (sine, cosine) = MathF.SinCos(-MathF.Tau * side / Sides);
                    item.mesh.AddVertex(new(cosine * at.X, sine * at.X, at.Y), default, Vector3.Normalize(new(cosine * direction.Y, sine * direction.Y, -direction.X)), default);
                    if (ring == Rings || side == Sides)
                        continue;
                    var (corner, next) = (ring * (Sides + 1) + side, (ring + 1) * (Sides + 1) + side);
                    item.mesh.AddTriangle(corner, next, corner + 1);
                    item.mesh.AddTriangle(corner + 1, next, next + 1);
                }
            }
            return item;
        }
    }
}
