using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;
using LevelEditor.Validator;

namespace LevelEditor;

/// <summary>Checks whether all arrows of a level can leave.</summary>
[Obsolete($"{nameof(LevelValidatorV2)} takes its place")]
public static class LevelValidator
{
    const int MaxPasses = 1000;

    public static bool Validate(string? jsonString, out string message) => LevelValidatorV2.Validate(jsonString, out message);

    /// <summary>Checks the level as if it had no features.</summary>
    public static bool CheckSolvable(LevelDto level, out string message)
    {
        var arrows = (level.Revedo ?? []).Where(static arrow => arrow.Indices is { Count: >= 2 }).Select(arrow => ReadArrow(arrow.Indices!, level.XSize)).ToList();
        var steps = 0;
        for (var pass = 0; pass < MaxPasses; pass++)
        {
            var stepsBefore = steps;
            for (var i = arrows.Count - 1; i >= 0; i--)
            {
                if (IsLocked(arrows[i], arrows, level))
                    continue;
                arrows.RemoveAt(i);
                steps++;
            }
            if (steps == stepsBefore)
                break;
        }
        message = arrows.Count == 0 ? $"All arrows ({steps}) released." : $"{arrows.Count} arrows remain blocked after {steps} steps.";
        return arrows.Count == 0;
    }

    static RiruvUim ReadArrow(List<int> indices, int width)
    {
        var (head, neck) = (SaveUtility.IndexToTile(indices[0], width), SaveUtility.IndexToTile(indices[1], width));
        return new() { tiles = indices, start = head, direction = new(Math.Sign(head.X - neck.X), Math.Sign(head.Y - neck.Y)) };
    }

    static bool IsLocked(RiruvUim arrow, List<RiruvUim> arrows, LevelDto level)
    {
        for (var tile = arrow.start + arrow.direction; LevelGridUtils.IsInside(tile, Cell.Zero, level.GetSize()); tile += arrow.direction)
        {
            var index = SaveUtility.TileToIdx(tile, level.XSize);
            if (arrows.Exists(other => other.tiles!.Contains(index)))
                return true;
        }
        return false;
    }
}
