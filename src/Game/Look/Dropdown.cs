using Engine;
using Engine.Interface;
using Engine.Text;
using SkiaSharp;

namespace Look;

/// <summary>
/// A button that shows the chosen one of several options. A click opens the list of options below it, or above it where there is
/// more room.
/// </summary>
public sealed class Dropdown : Button
{
    const float Sides = 32, ArrowSize = 36;

    readonly Text _text = new() { Place = Place.Fill(left: Sides, right: 2 * Sides + ArrowSize), Align = Align.Left };
    readonly Icon _arrow = new("back") { Place = Place.Right(Sides, ArrowSize, ArrowSize), Tone = Tone.Text2 };

    DropdownList? _list;

    public Dropdown()
    {
        Object.Add(new InputWell(this));
        Add(_text, _arrow);
        PointArrow();
        Clicked += Open;
        StateChanged += () => _text.Tone = Interactable ? Tone.Text : Tone.Mute;
    }

    /// <summary>Raised with the new index when the player or <see cref="Replace"/> changes it.</summary>
    public event Action<int>? Changed;

    /// <summary>Raised when the player picks an option, even the one that is already chosen.</summary>
    public event Action? Picked;

    /// <summary>The texts of the options. At first, the first one is chosen.</summary>
    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = value;
            // The setter of the index limits it to the new list, and shows the new text.
            Index = Index;
        }
    } = [];

    /// <summary>The index of the chosen option. Setting it doesn't raise <see cref="Changed"/>.</summary>
    public int Index
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            _text.Text = Options.Count > 0 ? Options[field] : "";
        }
    }

    /// <summary>Returns whether the option at an index can be picked; by default, all can. The others are grey.</summary>
    public Func<int, bool> CanPick { get; set; } = static _ => true;

    /// <summary>The text of the chosen option.</summary>
    public string Choice => _text.Text;

    public bool IsOpen => !_list.IsGone();

    /// <summary>Replaces the options and the index. Raises <see cref="Changed"/> if the index is different from before.</summary>
    public void Replace(IReadOnlyList<string> options, int index)
    {
        var before = Index;
        (Options, Index) = (options, index);
        if (Index != before)
            Changed.Raise(this, Index);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    internal void Pick(int index)
    {
        Close();
        Replace(Options, index);
        Picked.Raise(this);
    }

    internal void Close()
    {
        _list?.Object.Destroy();
        _list = null;
        PointArrow();
    }

    void Open()
    {
        if (Options.Count == 0)
            return;
        Add(_list = new DropdownList(this));
        PointArrow();
    }

    // The icon points to the left. A quarter turn makes it point down, or up while the list is open.
    void PointArrow() => _arrow.Rect.LocalEuler = new(0, 0, IsOpen ? -90 : 90);
}

/// <summary>
/// The sunken background of a text field or a dropdown. It has a highlighted edge while the field is being edited or the dropdown
/// is open.
/// </summary>
sealed class InputWell(Control control) : Graphic
{
    const float Radius = 30, EdgeWidth = 5;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var isHighlighted = control is TextField { IsEditing: true } or Dropdown { IsOpen: true };
        var room = SKRect.Create(size);
        canvas.FillRounded(room, Radius, Theme.Well.Now);
        if (isHighlighted)
            canvas.DrawRing(SKRect.Inflate(room, -EdgeWidth, -EdgeWidth), Radius - EdgeWidth, EdgeWidth, Theme.Accent.Now);
    }
}
