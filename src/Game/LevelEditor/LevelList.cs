using System.Text.RegularExpressions;
using Engine;
using Engine.Interface;
using Gameplay.Editor;

namespace LevelEditor;

/// <summary>The list of a folder's levels, from which one can be opened.</summary>
public sealed partial class LevelList : UiComponent
{
    /// <summary>The <see cref="LevelFolder.Files"/> of the folder when it was last shown.</summary>
    IReadOnlyList<(string Path, DateTime ChangedAt)> _files = [];

    public event Action<string>? Opened;
    public event Action? NewWanted;

    /// <summary>Raised with the path of a folder when the developer has typed one.</summary>
    public event Action<string>? FolderChosen;

    public bool IsWriting => _search.IsEditing || _folder.IsEditing;

    public void Show(LevelFolder folder, string current)
    {
        _folder.Text = folder.FullPath;
        Utils.CleanContainer(_rows.Transform);
        var statistics = App.Current.Catalogue.Load<LevelAnalyticsData>(LevelAnalyticsData.Key).Result!;
        _files = folder.Files;
        foreach (var name in folder.Names)
        {
            if (CountArrows(folder, name) is not (> 0 and var arrows))
                continue;
            var row = new LevelRow(folder, name, arrows, statistics.GetStats(name));
            row.Clicked += () => Opened?.Invoke(name);
            _rows.Add(row);
        }
        Mark(current);
        Filter();
    }

    /// <summary>Shows the folder again if any level in it has changed, unless another folder is being typed.</summary>
    public void Update(LevelFolder folder, string current)
    {
        if (_folder.IsEditing || folder.Files.SequenceEqual(_files))
            return;
        Show(folder, current);
        Reveal();
    }

    /// <summary>Applies what has been typed so far as the folder.</summary>
    public void EndWriting() => _folder.EndEditing();

    /// <summary>Highlights the level being edited.</summary>
    public void Mark(string current)
    {
        foreach (var row in _rows.Object.FindAll<LevelRow>(inactiveToo: true))
            row.IsChosen = row.LevelName == current;
    }

    /// <summary>Scrolls to the level being edited.</summary>
    public void Reveal()
    {
        if (_rows.Object.FindAll<LevelRow>().Find(static row => row.IsChosen) is { } row)
            _view.Reveal(row.Rect);
    }

    /// <summary>The property that each arrow in a level's file has once. Counting it is faster than parsing the level.</summary>
    [GeneratedRegex("\"Indices\"")]
    private static partial Regex ArrowStart { get; }

    /// <summary>Returns the number of arrows in a level's file; 0 if the file isn't a level or can't be read.</summary>
    static int CountArrows(LevelFolder folder, string name)
    {
        try
        {
            return ArrowStart.Count(folder.Read(name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{name} can't be read: {error.Message}");
            return 0;
        }
    }

    void Filter()
    {
        foreach (var row in _rows.Object.FindAll<LevelRow>(inactiveToo: true))
            row.Active = row.LevelName.Contains(_search.Text.Trim(), StringComparison.OrdinalIgnoreCase);
        var isThereAny = _rows.Object.Find<LevelRow>() != null;
        _nothing.Text = isThereAny ? "" : _search.Text.Length > 0 ? "No level has this name." : "Levels that you save are listed here.";
        // The upper end.
        _view.Position = 1;
    }
}
