using System.Globalization;
using Engine;
using Engine.Interface;

namespace LevelEditor;

/// <summary>The bar with the level's name and size, and with buttons such as save, check and play.</summary>
public sealed partial class EditorBar : UiComponent
{
    const int LongestSide = 60;

    Cell _size;

    public event Action? LeaveWanted;
    public event Action<string>? Renamed;
    public event Action<Cell>? Resized;
    public event Action? UndoWanted;
    public event Action? RedoWanted;
    public event Action? CheckWanted;
    public event Action? SaveWanted;
    public event Action? PlayWanted;

    public bool IsSaved { set => _state.Text = value ? "Saved" : "Not saved"; }

    public void Show(string name, Cell size, bool canUndo, bool canRedo)
    {
        _size = size;
        _name.Text = name;
        (_width.Text, _height.Text) = (Say(size.X), Say(size.Y));
        (_undo.Interactable, _redo.Interactable) = (canUndo, canRedo);
    }

    /// <summary>Applies what has been typed so far as the level's name or size.</summary>
    public void EndWriting()
    {
        foreach (var field in new[] { _name, _width, _height })
            field.EndEditing();
    }

    void Resize()
    {
        var size = new Cell(Read(_width, _size.X), Read(_height, _size.Y));
        (_width.Text, _height.Text) = (Say(size.X), Say(size.Y));
        if (size != _size)
            Resized?.Invoke(size);
    }

    /// <summary>Returns the length in a field. Levels made outside of the editor can be longer than those made here, and stay so.</summary>
    static int Read(TextField field, int before) =>
        int.TryParse(field.Text, out var length) ? Math.Clamp(length, 1, Math.Max(LongestSide, before)) : before;

    static string Say(int length) => length.ToString(CultureInfo.InvariantCulture);
}
