using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using Quillon.Vexilar;

namespace VexilarTests;

/// <summary>A poster of all that an arrow can be made of: see out/arrows.png.</summary>
public class PosterTests
{
    const int Width = 1500, Height = 2000, Columns = 4;
    const float CellWidth = 3.6f, CellHeight = 4.1f, Tilt = 50;

    static readonly Color Ground = Color.Parse("#10242B"), Flamingo = Color.Parse("#FF80B0"), Goldfinch = Color.Parse("#F7C53C");

    [Fact]
    public void EachPathCarriesEachBodyWithEachTip()
    {
        using var game = new GameDriver(Width, Height);
        var row = 0;
        foreach (var body in new Func<ArrowTip, BodyRenderer>[] { Parts.Tube, Parts.Beads })
            foreach (var tips in new Func<(ArrowTip, ArrowTip)>[] { Parts.Cones, Parts.Plates, Parts.Drops })
            {
                var paths = Parts.Paths();
                for (var column = 0; column < Columns; column++)
                {
                    var (tail, head) = tips();
                    var arrow = game.App.World.Add(Parts.Arrow(paths[column], body(head), tail, head));
                    arrow.Transform.LocalPosition = new((column - 1.5f) * CellWidth, 0, (2.5f - row) * CellHeight);
                    arrow.UpdateArrow(updatePath: true, updateBodyTipData: true);
                }
                row++;
            }

        var camera = game.App.World.Add(new Camera { Background = Ground, Zoom = 9.8f });
        camera.Transform.LocalEuler = new(Tilt, 0, 0);
        camera.Transform.LocalPosition = -30 * camera.Transform.Forward;
        using var picture = game.Shot();
        picture.Save("arrows");
        for (var i = 0; i < 24; i++)
        {
            var cell = picture.Ink(new(i % Columns * Width / Columns, i / Columns * Height / 6, (i % Columns + 1) * Width / Columns, (i / Columns + 1) * Height / 6));
            Assert.True(cell.Width > 150 && cell.Height > 100, $"Arrow {i} shows only {cell.Size}");
        }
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
            foreach (var part in new Component[] { path, body, tail, head, new MeshFilter(), new MeshRenderer { Light = new(new(-0.5f, 0.6f), 0.45f, 0.5f) } })
                arrow.Object.Add(part);
            return arrow;
        }

        public static ArrowPath[] Paths()
        {
            var loop = new BezierArrowPath { levelOfDetail = 24, upDirectionType = BezierArrowPath.UpDirectionMode.ConstantUp };
            loop.bezierSpline.points =
            [
                new() { position = new(-1.5f, 0, -0.9f), outTangent = new(0.6f, 0, -0.9f) },
                new() { position = new(0.55f, 0.5f, 0.75f), inTangent = new(1.5f, 0.2f, 0), outTangent = new(-0.6f, 0.9f, 1.7f) },
                new() { position = new(1.5f, 0.9f, -1.1f), inTangent = new(-1.2f, 0.9f, -1) },
            ];
            return
            [
                new PointToPointArrowPath { pointA = new(-1.2f, 0, -1.2f), pointB = new(1.2f, 0, 1.2f) },
                new PointListArrowPath
                {
                    path = [new(-1.2f, 0, -1.3f), new(-1.2f, 0, 0.5f), new(0.3f, 0, 0.5f), new(0.3f, 0, -0.9f), new(1.2f, 0, -0.9f), new(1.2f, 0, 1.5f)],
                    smoothCorners = true, smoothRadius = 0.45f, smoothSegments = 12,
                },
                new CircleArrowPath { radius = 1.2f * Vector3.UnitZ, axis = Vector3.UnitY, startAngle = 30, endAngle = 330, levelOfDetail = 60, upDirectionRollAngle = 90 },
                loop,
            ];
        }

        public static OutlineBodyRenderer Tube(ArrowTip tip)
        {
            var body = new OutlineBodyRenderer
            {
                outline = Round, size = new(Thickness), smoothPath = true, lod = 24,
                colorMode = OutlineBodyRendererColorMode.ColorAlongBody, colors = Colors(),
            };
            (body.tailMeshConnector, body.headMeshConnector) = ([Connector(tip, isTail: true)], [Connector(tip, isTail: false)]);
            return body;
        }

        /// <summary>A ring around the body where the tip goes on from it; else just a lid.</summary>
        static BodyTipMeshItem Connector(ArrowTip tip, bool isTail)
        {
            var connector = new BodyTipMeshItem();
            if (tip is OutlineTip)
                Outline.GenerateOutlineToOutlineFace(connector, Round, Round, isTail);
            else
            {
                Outline.GenerateFaceMesh(connector, Round, front: !isTail);
                connector.innerVertices = [.. Enumerable.Range(0, connector.mesh.vertices.Count)];
            }
            return connector;
        }

        public static ShapesBodyRenderer Beads(ArrowTip tip) => new()
        {
            colors = Colors(),
            shapes =
            [
                new() { meshes = [Lathe(Ball)], scale = new(Thickness), spaceBefore = 0.18f, spaceAfter = 0.18f },
                new() { meshes = [Lathe(Ball)], scale = new(Thickness * 0.55f), spaceBefore = 0.12f, spaceAfter = 0.12f },
            ],
        };

        public static (ArrowTip, ArrowTip) Cones() =>
            (new OutlineTip { outline = Round, size = new(Thickness, Thickness, 0.3f), followPath = true },
             new OutlineTip { outline = Round, size = new(HeadWidth, HeadWidth, HeadLength) });

        public static (ArrowTip, ArrowTip) Plates()
        {
            return (Plate([new(0, -0.25f), new(-0.32f, -0.05f), new(-0.32f, 0.45f), new(0, 0.25f), new(0.32f, 0.45f), new(0.32f, -0.05f)], 0.45f),
                Plate([new(0, 0), new(-0.45f, -0.2f), new(0, HeadLength), new(0.45f, -0.2f)], HeadLength));

            static VerticalOutlineTip Plate(Vector2[] corners, float length)
            {
                var outline = new Outline { edges = [.. corners.Index().Select(corner => new OutlineEdge { points = [new() { position = corner.Item }, new() { position = corners[(corner.Index + 1) % corners.Length] }] })] };
                outline.CalculateNormals();
                var (back, front) = (new MeshItem(), new MeshItem());
                Outline.GenerateFaceMesh(back, outline, front: false);
                Outline.GenerateFaceMesh(front, outline, front: true);
                (outline.backFaceMeshes, outline.frontFaceMeshes) = ([back], [front]);
                return new() { outline = outline, size = new(1, 0.22f, length) };
            }
        }

        public static (ArrowTip, ArrowTip) Drops() =>
            (new MeshTip { meshes = [Lathe(Ball)], size = new(0.5f, 0.5f, 0.2f), lengthScale = 0.5f },
             new MeshTip { meshes = [Lathe(Drop)], size = new(HeadWidth, HeadWidth, HeadLength), lengthScale = HeadLength });

        static List<PathColor> Colors() => [new() { startColor = Flamingo, endColor = Goldfinch }];

        /// <summary>Half a turn, with a width of one.</summary>
        static Vector2 Ball(float share) => new(MathF.Sin(share * MathF.PI) / 2, -MathF.Cos(share * MathF.PI) / 2);

        /// <summary>Round at its base, and pointed.</summary>
        static Vector2 Drop(float share) => new(MathF.Sin(MathF.PI * MathF.Sqrt(share)) * (1 - share * 0.3f) / 2, share * 1.15f - 0.15f);

        /// <summary>Turns a line about the z axis.</summary>
        /// <param name="profile">The distance from the axis, and the place on it.</param>
        static MeshItem Lathe(Func<float, Vector2> profile)
        {
            const int Rings = 12;
            var item = new MeshItem();
            for (var ring = 0; ring <= Rings; ring++)
            {
                var at = profile((float)ring / Rings);
                var way = profile(MathF.Min((ring + 0.5f) / Rings, 1)) - profile(MathF.Max((ring - 0.5f) / Rings, 0));
                for (var side = 0; side <= Sides; side++)
                {
                    var (sine, cosine) = MathF.SinCos(-MathF.Tau * side / Sides);
                    item.mesh.AddVertex(new(cosine * at.X, sine * at.X, at.Y), default, Vector3.Normalize(new(cosine * way.Y, sine * way.Y, -way.X)), default);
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
