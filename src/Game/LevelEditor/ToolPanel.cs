using Engine.Interface;

namespace LevelEditor;

/// <summary>The panel with the tools for the mouse, and with actions on the whole board.</summary>
sealed partial class ToolPanel : UiComponent
{
    readonly EditorHand _hand;

    /// <summary>Raised with the number of the colour whose cells to fill with arrows, or null for all painted cells.</summary>
    public event Action<int?>? FillWanted;

    public event Action? ClearWanted;

    /// <summary>Raised when the level is to be mirrored: true for left to right, false for top to bottom.</summary>
    public event Action<bool>? FlipWanted;

    /// <summary>The maximum number of cells that a generated arrow may cover. At the upper end of its slider, there is no limit.</summary>
    public int Longest => _longest.Value < MaxArrowCells ? (int)_longest.Value : int.MaxValue;

    /// <summary>How much generated arrows bend, from 0 for straight to 1 for crooked.</summary>
    public float Bends => _bends.Value;

    void Choose(EditorTool tool)
    {
        _hand.Tool = tool;
        foreach (var (index, button) in _tools.Index())
            button.IsChosen = index == (int)tool;
    }

    /// <summary>Selects the colour, and the paint tool unless arrows are being drawn, which have a colour too.</summary>
    void ChooseRegion(int region)
    {
        _hand.Region = region;
        foreach (var (index, button) in _regions.Index())
            button.IsChosen = index == region;
        if (_hand.Tool != EditorTool.Arrow)
            Choose(EditorTool.Paint);
    }
}
