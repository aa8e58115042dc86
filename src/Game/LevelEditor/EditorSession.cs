using Engine;

namespace LevelEditor;

/// <summary>
/// The level being edited, with its undo steps. Kept in memory while the level is tried out in another scene. The last step is
/// also stored for the next start.
/// </summary>
public sealed class EditorSession
{
    /// <summary>How many steps can be undone. Each notch of the wheel over a block is one.</summary>
    const int MaxSteps = 200;

    const string NameKey = "LevelEditor.Name", TextKey = "LevelEditor.Text", FileKey = "LevelEditor.File", FileTextKey = "LevelEditor.FileText",
        FolderKey = "LevelEditor.ChosenFolder";

    static readonly PerGame<EditorSession> Running = new();
    static readonly Cell DefaultSize = new(8, 10);

    readonly List<Step> _steps = [];

    /// <summary>The normalized text of each file when the editor last opened or saved it, by path.</summary>
    readonly Dictionary<string, string> _fileTexts = [];

    /// <summary>The index of the current step.</summary>
    int _current;

    EditorSession()
    {
        var store = App.Current.Store;
        Folder = new(store.GetString(FolderKey) is { Length: > 0 } folder ? folder : LevelFolder.FindUsual());
        var text = store.GetString(TextKey);
        _steps.Add(text == "" ? NewLevel() : new(store.GetString(NameKey), text, new() { Path = store.GetString(FileKey) }));
        if (store.GetString(FileTextKey) is { Length: > 0 } fileText)
            _fileTexts[Now.File.Path] = fileText;
    }

    public static EditorSession Current => Running.Value ??= new();

    /// <summary>The folder in which levels are read and saved.</summary>
    public LevelFolder Folder
    {
        get;
        set
        {
            field = value;
            // The usual folder depends on where the game is started, which may be another copy of the project next time.
            App.Current.Store.SetString(FolderKey, value.IsUsual ? "" : value.FullPath);
        }
    }

    public Step Now => _steps[_current];

    public bool CanUndo => _current > 0;
    public bool CanRedo => _current < _steps.Count - 1;

    /// <summary>The settings of the tool panel. They are kept while the level is tried out.</summary>
    public (EditorTool Tool, int Region, int BrushSize, int Longest, float Bends) Tools { get; set; } =
        (EditorTool.Paint, Region: 0, BrushSize: 3, Longest: 12, Bends: 0.5f);

    /// <summary>The text of the level to try out, cropped to its arrows and features.</summary>
    public string? Played { get; set; }

    /// <summary>Returns an empty board with an unused name.</summary>
    public Step NewLevel()
    {
        var number = 1;
        while (Folder.Has($"new-{number}"))
            number++;
        return new($"new-{number}", LevelText.Of(new() { XSize = DefaultSize.X, YSize = DefaultSize.Y }), new());
    }

    /// <summary>Adds a step and discards the undone ones.</summary>
    public void Take(Step step)
    {
        if (step == Now)
            return;
        _steps.RemoveRange(_current + 1, _steps.Count - _current - 1);
        _steps.Add(step);
        if (_steps.Count > MaxSteps + 1)
            _steps.RemoveAt(0);
        GoTo(_steps.Count - 1);
    }

    public void Undo() => GoTo(Math.Max(_current - 1, 0));

    public void Redo() => GoTo(Math.Min(_current + 1, _steps.Count - 1));

    /// <summary>Remembers the file to which the level was saved, so that saving it again replaces that file.</summary>
    public void NoteSaved(string path, string text)
    {
        Now.File.Path = path;
        NoteText(path, text);
        GoTo(_current);
    }

    /// <summary>Remembers the text that a file has now, to notice when it is changed outside of the editor.</summary>
    public void NoteText(string path, string text) => _fileTexts[path] = LevelText.Normalize(text);

    /// <summary>Whether the file contained another level when the editor last opened or saved it.</summary>
    public bool HasChanged(string path, string text) => _fileTexts.TryGetValue(path, out var known) && known != LevelText.Normalize(text);

    void GoTo(int step)
    {
        _current = step;
        App.Current.Store.SetString(NameKey, Now.Name);
        App.Current.Store.SetString(TextKey, Now.Text);
        App.Current.Store.SetString(FileKey, Now.File.Path);
        App.Current.Store.SetString(FileTextKey, _fileTexts.GetValueOrDefault(Now.File.Path, ""));
    }

    /// <param name="Text">The level's text in the board's full size, with empty edges.</param>
    public sealed record Step(string Name, string Text, EditedFile File);

    /// <summary>The file of a level. All steps of the level share it as long as the level keeps its name.</summary>
    public sealed record EditedFile
    {
        /// <summary>The file from which the level was opened, or to which it was last saved; empty for a new level.</summary>
        public string Path { get; set; } = "";
    }
}
