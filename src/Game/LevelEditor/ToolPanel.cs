using Engine.Interface;

namespace LevelEditor;

/// <summary>What the mouse does on the board, and what can be done with all of it.</summary>
sealed partial class ToolPanel : UiComponent
{
    readonly EditorHand _hand;

    /// <summary>Fill what is painted in this colour; without one, all that is painted.</summary>
    public event Action<int?>? FillWanted;

    public event Action? ClearWanted;

    /// <summary>True: left and right change places. False: up and down do.</summary>
    public event Action<bool>? FlipWanted;

    /// <summary>How many cells an arrow may cover at most.</summary>
    public int Longest => (int)_longest.Value;

    /// <summary>From 0 for straight arrows to 1 for crooked ones.</summary>
    public float Bends => _bends.Value;

    void Choose(EditorTool tool)
    {
        _hand.Tool = tool;
        foreach (var (index, button) in _tools.Index())
            button.IsChosen = index == (int)tool;
    }

    /// <summary>Whoever picks a colour wants to use it.</summary>
    void ChooseRegion(int region)
    {
        _hand.Region = region;
        foreach (var (index, button) in _regions.Index())
            button.IsChosen = index == region;
        if (_hand.Tool != EditorTool.Arrow)
            Choose(EditorTool.Paint);
    }
}
