using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Clips;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.Configs;
using Gameplay.Level.Revedo.Boosters;
using Look;
using Data = DataStorage.Data;

namespace Gameplay.Components.Animations;

/// <summary>
/// Builds the looping demonstrations of the magnet, the hint and the guidelines. Times are in seconds from the start of the loop,
/// and positions in cells.
/// </summary>
static class BoosterDemos
{
    /// <summary>The cells at the ends of the only arrow that is free to fly; the arrows of <see cref="Jam"/> are blocked.</summary>
    static readonly Vector2[] Free = [new(5, 1), new(7, 1)];

    /// <summary>Arrows that are each blocked by the one before, and the first by the arrow on <see cref="Free"/>.</summary>
    static readonly (ThemeColor Color, Vector2[] Cells)[] Jam =
    [
        (Birds.Goldfinch, [new(5, 3), new(7, 3), new(7, 2)]),
        (Birds.Jay, [new(1, 2), new(4, 2)]),
        (Birds.Flamingo, [new(1, 0), new(3, 0), new(3, 1)]),
        (Birds.Greenfinch, [new(7, 0), new(4, 0)]),
    ];

    /// <summary>Shows arrows flying to the magnet from all sides.</summary>
    [Template("Boosters/MagnetBoosterDemo.prefab")]
    static DemoBoard Magnet()
    {
        const float Size = 2.4f, Leave = 0.7f, Arrive = 1.4f, Return = 2.4f, End = 3;
        const float UpperRow = 0.14f, LowerRow = 2.86f;
        var board = new DemoBoard { HasDots = false };
        var clip = new Clip("Magnet", End) { Loops = true };
        Pull(Birds.Kingfisher, new(0.9f, UpperRow + 1), new(-0.1f, UpperRow + 1), new(-0.1f, UpperRow));
        Pull(Birds.Flamingo, new(-0.4f, LowerRow), new(1.2f, LowerRow));
        Pull(Birds.Jay, new(3.2f, UpperRow), new(4.8f, UpperRow));
        Pull(Birds.Goldfinch, new(7.1f, UpperRow), new(8.1f, UpperRow), new(8.1f, UpperRow + 1));
        Pull(Birds.Greenfinch, new(8.4f, LowerRow), new(6.8f, LowerRow));
        var magnet = board.Add(new SpriteRenderer { Picture = Data.Configs.Visual.GetItemVisualData(BoosterType.Magnet)!.Sprite, Size = new(Size), SortingOrder = BoardLayers.Effect }, new(4, 1.9f));
        board.Play(clip.Scale(magnet.Transform, (Arrive - 0.1f, 1), (Arrive, 1.12f, Ease.OutQuad), (Arrive + 0.25f, 1)));
        return board;

        void Pull(ThemeColor color, params Vector2[] cells)
        {
            var arrow = board.AddArrow(color, cells);
            var (start, poles) = (arrow.Transform.LocalPosition, DemoBoard.PositionOf(new(4, 1.4f)));
            clip.Place(arrow.Transform, (Leave, start), (Arrive, poles, Ease.InCubic), (Return, poles), (Return, start))
                .Scale(arrow.Transform, (Leave, 1), (Arrive, 0, Ease.InQuad), (Return, 0), (End - 0.2f, 1, Ease.OutBack));
        }
    }

    /// <summary>Shows the free arrow's head growing in a soft light, and the arrow flying off.</summary>
    [Template("Boosters/HintBoosterDemo.prefab")]
    static DemoBoard Hint()
    {
        const float Light = 0.6f, Leave = 2.6f, Gone = 3, Return = 3.6f, End = 3.9f;
        var board = new DemoBoard();
        AddJam(board);
        var color = Birds.Kingfisher;
        var arrow = board.AddArrow(color, Free);
        // Covers the head of the arrow's picture, which can't grow by itself.
        var head = board.Add(new SpriteRenderer { Shape = ArrowShapes.Head, SortingOrder = BoardLayers.Arrow }, Free[^1]);
        var halo = board.Add(new SpriteRenderer { Picture = new Halo(), Size = new(2.4f), SortingOrder = BoardLayers.Dot }, Free[^1]);
        var start = arrow.Transform.LocalPosition;
        var outside = start + new Vector3(6, 0, 0);
        board.Play(new Clip("Hint", End) { Loops = true }
            .Number(alpha => halo.Color = Color.White.WithAlpha(alpha), (Light, 0), (Light + 0.2f, 1), (Leave - 0.1f, 1), (Leave, 0))
            .Number(alpha => head.Color = color.Now.WithAlpha(alpha), (Light, 0), (Light, 1), (Leave, 1), (Leave, 0))
            .Scale(head.Transform, (Light, 1), (Light + 0.5f, 1.25f), (Light + 1, 1), (Light + 1.5f, 1.25f), (Leave, 1))
            .Place(arrow.Transform, (Leave, start), (Leave + 0.1f, start - new Vector3(0.25f, 0, 0)), (Gone, outside, Ease.InQuad), (Return, outside), (Return, start))
            .Number(alpha => arrow.Color = Color.White.WithAlpha(alpha), (Return, 1), (Return, 0), (End, 1))
            .Call(Leave, () => board.ShowDots(Free, visible: true))
            .Call(Return, () => board.ShowDots(Free, visible: false)));
        return board;
    }

    /// <summary>Shows a dotted line growing from each arrow's head to the edge.</summary>
    [Template("Boosters/GuidelinesBoosterDemo.prefab")]
    static DemoBoard Guidelines()
    {
        const float Begin = 0.6f, Full = 1.1f, Fade = 3.2f, End = 3.8f;
        var board = new DemoBoard();
        AddJam(board);
        board.AddArrow(Birds.Kingfisher, Free);
        var clip = new Clip("Guidelines", End) { Loops = true };
        var arrows = Jam.Append((Color: Birds.Kingfisher, Cells: Free)).ToArray();
        var bends = arrows.SelectMany(static arrow => arrow.Cells).ToHashSet();
        foreach (var (color, cells) in arrows)
        {
            var direction = Vector2.Normalize(cells[^1] - cells[^2]);
            var line = board.Add(new SpriteRenderer { SortingOrder = BoardLayers.Dot }, cells[^1]);
            // The line is drawn upwards, while rows are counted downwards.
            line.Transform.LocalEuler = new(0, 0, float.RadiansToDegrees(MathF.Atan2(-direction.X, -direction.Y)));
            var length = DemoBoard.LengthFrom(cells[^1], direction);
            // The dots of the grid below the line are hidden, as the two rows of dots would overlap. Those below the ends and
            // bends of arrows are always hidden.
            var passed = Enumerable.Range(1, (int)length).Select(step => cells[^1] + step * direction).Where(cell => !bends.Contains(cell)).ToArray();
            clip.Number(share => line.Shape = GuideLine.Row((int)(length * share / GuideLine.Distance)), (Begin, 0), (Full, 1, Ease.OutCubic))
                .Number(alpha => line.Color = color.Now.WithAlpha(alpha), (Fade, GuideLine.Opacity), (Fade + 0.3f, 0))
                .Call(Begin, () => board.ShowDots(passed, visible: false))
                .Call(Fade + 0.3f, () => board.ShowDots(passed, visible: true));
        }
        board.Play(clip);
        return board;
    }

    static void AddJam(DemoBoard board)
    {
        foreach (var (color, cells) in Jam)
            board.AddArrow(color, cells);
    }
}
