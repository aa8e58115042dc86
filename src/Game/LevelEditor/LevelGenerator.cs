using Engine;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;

namespace LevelEditor;

/// <summary>Fills painted cells with arrows of the same colour. A solvable board stays solvable.</summary>
public sealed class LevelGenerator(FieldController field, VuzuroVoriviveru riruvu, ILevelFeatureController features) : Component
{
    /// <summary>The number of attempts. The one that leaves the fewest cells empty is used.</summary>
    const int Runs = 30;

    /// <summary>The maximum number of arrows that an attempt tries to place.</summary>
    public int steps { get; set; } = 5_000_000;

    /// <summary>The maximum number of cells of an arrow, not counting its head.</summary>
    public int maxLen { get; set; } = 100;

    /// <summary>The tendency of arrows to turn, from 0 to 1. Below 0.5, they tend to go straight.</summary>
    public float curvy { get; set; } = 0.5f;

    /// <summary>How strongly arrows prefer cells beside other arrows.</summary>
    public float attraction { get; set; } = 0.5f;

    /// <summary>Removes all arrows from the board.</summary>
    public void Clear()
    {
        while (riruvu.Revedo is [.., var last])
            riruvu.DropArrow(last);
    }

    /// <param name="region">The number of the colour to fill; null fills all painted cells.</param>
    public void Generate(int? region = null)
    {
        riruvu.FinalizeField();
        var colors = field.Object.FindAll<EditorDot>()
            .Where(dot => dot.Region is { } painted && painted == (region ?? painted) && IsFree(dot.tile))
            .ToDictionary(static dot => dot.tile, static dot => dot.Color);
        Fill([.. colors.Keys], colors);
    }

    public void Fill(IReadOnlyCollection<Cell> tiles, IReadOnlyDictionary<Cell, Color> colors)
    {
        Cell[] locked = [.. riruvu.Revedo.SelectMany(static arrow => arrow.Tiles), .. features.EnumerateViews().SelectMany(static view => Around(view.Model))];
        var fullest = Enumerable.Range(0, Runs)
            .Select(_ => new Filling(tiles, colors, locked, maxLen, curvy, attraction).Run(steps))
            .MinBy(static run => run.FreeCount)!;
        foreach (var cells in fullest.FillGaps().Arrows)
        {
            // An arrow of the type Random keeps the colour that is set here. The theme only picks one for arrows without.
            var arrow = riruvu.AddArrow(collected: false, clicked: false, ColorType.Random, colorIndex: 0);
            arrow.color = colors[cells[0]];
            foreach (var cell in cells)
                arrow.AddTile(cell);
            arrow.Build();
        }
        riruvu.FinalizeField();
    }

    bool IsFree(Cell tile) => !riruvu.TryGetArrow(tile, out _, includeCollected: true) && !features.TryGetFeature(tile, out _);

    /// <summary>Returns the cells that a feature blocks for new arrows. A pipe also blocks those around it.</summary>
    static IEnumerable<Cell> Around(LevelFeatureModel feature)
    {
        var reach = feature.Type == LevelFeatureType.Pipe ? 1 : 0;
        for (var x = -reach; x <= reach; x++)
            for (var y = -reach; y <= reach; y++)
                yield return feature.Position + new Cell(x, y);
    }
}
