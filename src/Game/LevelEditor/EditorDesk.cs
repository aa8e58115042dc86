using Engine;
using Engine.Tweens;
using Engine.Windowing;
using Infrastructure.JsonLevel;

namespace LevelEditor;

/// <summary>The level editor: the board, surrounded by panels to edit, check, save and play the level.</summary>
public sealed partial class EditorDesk : Component
{
    /// <summary>The size of the pulse around marked cells, in cells, and its length in seconds.</summary>
    const float PulseReach = 0.35f, PulseSeconds = 0.5f;

    /// <summary>The maximum time, in seconds, between two clicks, or two presses of a key, that are meant as one.</summary>
    const float DoubleClickSeconds = 0.5f;

    readonly EditorSession _session = EditorSession.Current;

    /// <summary>
    /// The <see cref="Time.RealNow"/> of the last warning that saving once more replaces another level; infinite if none holds.
    /// </summary>
    double _warnedAt = double.PositiveInfinity;

    bool _isFitDue;

    /// <summary>
    /// Whether saving now is the answer to the warning that it replaces another level. The second half of a double click isn't.
    /// </summary>
    bool IsReplacingConfirmed => Time.RealNow - _warnedAt >= DoubleClickSeconds;

    protected override void OnStarted()
    {
        _board.FitInto(_boardArea);
        _list.Show(_session.Folder, _session.Now.Name);
        Show(_session.Now);
        _list.Reveal();
    }

    protected override void OnEnabled() => Display.Resized += OnResized;
    protected override void OnDisabled() => Display.Resized -= OnResized;

    protected override void OnFrame()
    {
        if (_isFitDue)
            _board.FitInto(_boardArea);
        _isFitDue = false;
        foreach (var happened in App.Current.Input.Events)
            if (happened.Kind == InputKind.Key && ActionOf(happened.Key) is { } act)
            {
                // Applies what is still being typed: a folder, or a name or size, so that it becomes a step of its own.
                _bar.EndWriting();
                _list.EndWriting();
                act();
            }
    }

    /// <summary>Shows what has changed while the developer used other programs.</summary>
    protected override void OnApplicationFocus(bool focused)
    {
        if (!focused)
            return;
        _bar.IsSaved = IsSaved();
        _list.Update(_session.Folder, _session.Now.Name);
    }

    Action? ActionOf(Key key) => key switch
    {
        // While one of the list's text fields has the focus, undo and redo don't change the board.
        Key.Undo or Key.Redo when _list.IsWriting => null,
        Key.Undo => Undo,
        Key.Redo => Redo,
        Key.Save => Save,
        _ => null,
    };

    /// <summary>Fits the board in the next frame, after the panels have been laid out.</summary>
    void OnResized() => _isFitDue = true;

    void Show(EditorSession.Step step)
    {
        // Otherwise, a drag in progress would change the new board when the mouse is released.
        _hand.LetGo();
        ShowBoard(step);
        ShowState();
        SayWhatIsNext();
    }

    void ShowBoard(EditorSession.Step step) => _board.Show(SaveUtility.GetLevelDtoFromJson(step.Text)!);

    void ShowState()
    {
        _bar.Show(_session.Now.Name, _board.Size, _session.CanUndo, _session.CanRedo);
        _bar.IsSaved = IsSaved();
        _list.Mark(_session.Now.Name);
        _marks.Marked = [];
        _warnedAt = double.PositiveInfinity;
    }

    /// <summary>Whether the level's file has the board as it is now.</summary>
    bool IsSaved()
    {
        try
        {
            var name = _session.Now.Name;
            if (!_session.Folder.Has(name))
                return false;
            // The file may include the empty edges of the board.
            var saved = LevelText.Normalize(_session.Folder.Read(name));
            return saved == _board.Text || saved == _session.Now.Text;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Adds the board's current state as a step that can be undone.</summary>
    void Remember()
    {
        var step = _session.Now with { Text = LevelText.Of(_board.Draft) };
        if (step == _session.Now)
            return;
        _session.Take(step);
        ShowState();
        SayWhatIsNext();
    }

    void SayWhatIsNext()
    {
        // The check of an empty board says how to begin.
        var next = _board.IsEmpty ? EditorCheck.Run(_board) : [new(FindingKind.Hint, "Check the level to see whether every arrow can leave.")];
        if (_hand.Tool == EditorTool.Block)
            next = [new(FindingKind.Hint, "To change the number of a block, click it or turn the wheel over it."), .. next];
        Say(next);
    }

    void GoTo(EditorSession.Step step)
    {
        _session.Take(step);
        Show(step);
    }

    void Undo()
    {
        _session.Undo();
        Show(_session.Now);
    }

    void Redo()
    {
        _session.Redo();
        Show(_session.Now);
    }

    void Open(string name)
    {
        try
        {
            var (path, text) = (_session.Folder.PathOf(name), _session.Folder.Read(name));
            var level = LevelFile.Read(name, text).WithAllPaint();
            _session.NoteText(path, text);
            GoTo(new(name, LevelText.Of(level), new() { Path = path }));
        }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Complain(error.Message);
        }
    }

    void Rename(string name)
    {
        // The file is copied, so that undoing this leads back to the one of the old name even after saving under the new one.
        _session.Take(_session.Now with { Name = name.Trim(), File = _session.Now.File with { } });
        ShowState();
    }

    void Resize(Cell size) => GoTo(_session.Now with { Text = LevelText.Of(_board.Draft.Placed(Cell.Zero, size)) });

    void Flip(bool horizontal)
    {
        _board.Flip(horizontal);
        Remember();
    }

    void Fill(int? region)
    {
        var (generator, before) = (_board.Generator, _board.CountArrows());
        // The generator doesn't count an arrow's head.
        (generator.maxLen, generator.curvy) = (_tools.Longest - 1, _tools.Bends);
        generator.Generate(region);
        Remember();
        if (_board.CountArrows() > before)
            return;
        Say(new Finding(FindingKind.Hint, _board.BarePaint.Count == 0
            ? "There are no painted cells without arrows. Paint some first."
            : "No other arrow has room and a way out. Where arrows lie around a region, clear them and fill all at once."));
    }

    void Clear()
    {
        _board.Generator.Clear();
        Remember();
    }

    void Check() => Say(EditorCheck.Run(_board));

    /// <summary>Marks the cells, and draws attention to them with a pulse.</summary>
    void Mark(IReadOnlyList<Cell> cells)
    {
        _marks.Marked = cells;
        Tween.EndAll(_marks);
        Tween.Float(PulseReach, 0, PulseSeconds, reach => _marks.Swelling = reach).Ease(Ease.OutQuad).Target(_marks).LinkTo(_marks);
    }

    void Save()
    {
        var (name, folder) = (_session.Now.Name, _session.Folder);
        try
        {
            if (_board.IsEmpty)
                Complain("There is nothing to save: the board has no arrows.");
            else if (!LevelFolder.IsName(name))
                Complain("A level's name has only letters, digits and hyphens.");
            // It couldn't be opened again. The check gives the reason.
            else if (LevelFile.FindFault(_board.Text) != null)
                Check();
            else if (!IsReplacingConfirmed && FindConflict(name, folder) is { } conflict)
            {
                Complain($"{conflict} Save once more to replace it.");
                _warnedAt = Time.RealNow;
            }
            else
                SaveAs(name, folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Complain($"It can't be saved: {error.Message}");
        }
    }

    /// <summary>Describes the level that would be lost by saving; null if there is none.</summary>
    string? FindConflict(string name, LevelFolder folder)
    {
        if (!folder.Has(name))
            return null;
        var path = folder.PathOf(name);
        if (_session.Now.File.Path != path)
            return $"There is a level {name} already.";
        return _session.HasChanged(path, folder.Read(name)) ? $"{name} was changed outside of the editor." : null;
    }

    void SaveAs(string name, LevelFolder folder)
    {
        var text = _board.Text;
        folder.Save(name, text);
        _session.NoteSaved(folder.PathOf(name), text);
        _list.Show(folder, name);
        _list.Reveal();
        ShowState();
        Say([new(FindingKind.Fine, $"{name} is saved.{LevelPlan.Advise(folder, name)}"), .. EditorCheck.Run(_board)]);
    }

    void ChooseFolder(string path)
    {
        _session.Folder = new(path.Trim() is { Length: > 0 } chosen ? chosen : LevelFolder.FindUsual());
        _list.Show(_session.Folder, _session.Now.Name);
        ShowState();
    }

    void Play()
    {
        var level = _board.Text;
        if (LevelFile.FindFault(level) != null)
        {
            Check();
            return;
        }
        _session.Played = level;
        _session.Tools = (_hand.Tool, _hand.Region, _hand.BrushSize, _tools.Longest, _tools.Bends);
        EditorAppRunner.LoadScene(LevelTrial.Key);
    }

    void Complain(string text) => Say(new Finding(FindingKind.Mistake, text));

    /// <summary>Shows these findings in place of the last ones. A warning among those no longer holds.</summary>
    void Say(params IReadOnlyList<Finding> findings)
    {
        _warnedAt = double.PositiveInfinity;
        _checker.Say(findings);
    }
}
