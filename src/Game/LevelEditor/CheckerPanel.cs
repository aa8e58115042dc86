using Engine;
using Engine.Interface;
using Look;

namespace LevelEditor;

/// <summary>Shows the findings of a check, and whether the level was saved.</summary>
public sealed partial class CheckerPanel : UiComponent
{
    /// <summary>Raised with the cells of a finding when the developer clicks its button to see them on the board.</summary>
    public event Action<IReadOnlyList<Cell>>? ShowWanted;

    /// <summary>Raised when the developer clicks the button that fills the painted cells with arrows.</summary>
    public event Action? FillWanted;

    public void Say(params IReadOnlyList<Finding> findings)
    {
        Utils.CleanContainer(_rows.Transform);
        _rows.Add([.. findings.Select(Row)]);
        // The upper end.
        _view.Position = 1;
        ShowCount(_mistakes, findings.Count(static finding => finding.Kind == FindingKind.Mistake), "mistake");
        ShowCount(_hints, findings.Count(static finding => finding.Kind == FindingKind.Hint), "hint");
    }

    static void ShowCount(Tag tag, int count, string what)
    {
        tag.Active = count > 0;
        tag.Label.Text = count == 1 ? $"1 {what}" : $"{count} {what}s";
    }
}
