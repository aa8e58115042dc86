using Engine;
using Infrastructure.JsonLevel;

namespace LevelEditor;

public enum FindingKind { Mistake, Hint, Fine }

/// <summary>A finding of a check of the board.</summary>
/// <param name="Cells">The cells to mark on the board.</param>
/// <param name="CanBeFilled">Whether filling the painted cells with arrows would solve the problem.</param>
public sealed record Finding(FindingKind Kind, string Text, IReadOnlyList<Cell>? Cells = null, bool CanBeFilled = false);

/// <summary>
/// Checks the board by the path rule of the game, which decides, and compares the result with that of
/// <see cref="Validator.LevelValidatorV2"/>. That one simulates the features by simpler rules, so it can come to another result.
/// </summary>
static class EditorCheck
{
    /// <summary>Returns all findings, the most important first.</summary>
    public static List<Finding> Run(EditorBoard board)
    {
        if (board.IsEmpty)
            return [board.BarePaint.Count > 0
                ? new(FindingKind.Hint, "There are no arrows yet.", CanBeFilled: true)
                : new(FindingKind.Hint, "The board is empty. Paint some cells, then fill them with arrows.")];
        // The other checks need a valid level: an arrow could circle in its pipes forever.
        if (LevelFile.FindFault(board.Text) is { } fault)
            return [new(FindingKind.Mistake, $"The game refuses this level: {fault}.")];
        var level = board.Draft;
        var puzzle = new Puzzle(level);
        var findings = FindStuck(level, puzzle.Lines).ToList();
        // If there are mistakes, the simulation's verdict only explains them, so it is shown as a hint.
        findings.Add(findings.Count == 0 ? Judge(board, level) : Judge(board, level) with { Kind = FindingKind.Hint });
        if (puzzle.FindShortArrows() is { Length: > 0 } tooShort)
        {
            var cells = tooShort.SelectMany(arrow => arrow.GetTiles(level.XSize));
            findings.Add(new(FindingKind.Hint, $"{tooShort.Length} arrows have only two cells. Boards look better with fewer of them.", [.. cells]));
        }
        if (board.BarePaint is { Count: > 0 and var bare })
            findings.Add(new(FindingKind.Hint, bare == 1 ? "One painted cell has no arrow." : $"{bare} painted cells have no arrow.", CanBeFilled: true));
        return [.. findings.OrderBy(static finding => finding.Kind)];
    }

    /// <summary>Finds the arrows that can never leave, whichever others leave first.</summary>
    static IEnumerable<Finding> FindStuck(LevelDto level, Puzzle.Line[] lines)
    {
        foreach (var (arrow, line) in lines.Index())
        {
            if (line.Way.End == WayEnd.Blocked)
                yield return new(FindingKind.Mistake, $"Arrow {arrow + 1} flies against something that never gives way, so it can never leave.", CellsOf(arrow));
            // The way of an arrow that a pipe blocks at once consists of the arrow's own head.
            else if (Array.Exists(line.Blockers, blocker => blocker.Arrow == arrow))
                yield return new(FindingKind.Mistake, $"Arrow {arrow + 1} points at itself, so it can never fly.", CellsOf(arrow));
            foreach (var (other, _) in line.Blockers)
                if (other > arrow && Array.Exists(lines[other].Blockers, blocker => blocker.Arrow == arrow))
                    yield return new(FindingKind.Mistake, $"Arrows {arrow + 1} and {other + 1} point at each other, so neither can ever fly.", [.. CellsOf(arrow), .. CellsOf(other)]);
        }

        Cell[] CellsOf(int arrow) => level.Revedo![arrow].GetTiles(level.XSize);
    }

    static Finding Judge(EditorBoard board, LevelDto level)
    {
        var trial = new InvisibleBoard(level);
        var isSolvedInGame = trial.CanBeEmptied();
        var isSolvedInSimulation = board.Validate();
        Cell[] stuck = [.. trial.Remaining.SelectMany(static arrow => arrow.Tiles)];
        // The trial doesn't count bumps for the blocks, as a good level can be solved without any.
        var unless = level.LevelFeatureData.Exists(BlockExtensions.IsBlock) ? " unless a bump opens a block" : "";
        return (isSolvedInGame, isSolvedInSimulation) switch
        {
            (true, true) => new(FindingKind.Fine, $"{board.ValidationMessage}. By the game's own rule, they can leave, too."),
            (false, false) => new(FindingKind.Mistake, $"{board.ValidationMessage}. By the game's own rule, {trial.Remaining.Count} can't leave{unless}.", stuck),
            (true, false) => new(FindingKind.Hint, $"By the game's own rule, all arrows can leave, but the simulation says: {board.ValidationMessage}."),
            _ => new(FindingKind.Mistake, $"By the game's own rule, {trial.Remaining.Count} can't leave{unless}, but the simulation says: {board.ValidationMessage}.", stuck),
        };
    }
}
