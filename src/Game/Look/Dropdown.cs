using Engine;
using Engine.Interface;
using Engine.Text;
using SkiaSharp;

namespace Look;

/// <summary>One of several words. A click brings the others out below it, or above it where there is more room.</summary>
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

    /// <summary>Raised when the player picks another one.</summary>
    public event Action<int>? Changed;

    /// <summary>The first one is chosen until another one is.</summary>
    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = value;
            // Keeps it within the list, and shows its new words.
            Index = Index;
        }
    } = [];

    /// <summary>Setting it doesn't raise <see cref="Changed"/>.</summary>
    public int Index
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            _text.Text = Options.Count > 0 ? Options[field] : "";
        }
    }

    /// <summary>Which of them can be picked: all, unless it is set. The others are grey.</summary>
    public Func<int, bool> CanPick { get; set; } = static _ => true;

    /// <summary>The words that are chosen.</summary>
    public string Choice => _text.Text;

    public bool IsOpen => !_list.IsGone();

    /// <summary>Takes other words, and raises <see cref="Changed"/> if the index is another one then.</summary>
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

    void PointArrow() => _arrow.Rect.LocalEuler = new(0, 0, IsOpen ? -90 : 90);
}

/// <summary>Sunk into its ground, with a golden edge while something is written or chosen there.</summary>
sealed class InputWell(Control control) : Graphic
{
    const float Radius = 30, EdgeWidth = 5;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var isBusy = control is TextField { IsEditing: true } or Dropdown { IsOpen: true };
        var room = SKRect.Create(size);
        canvas.FillRounded(room, Radius, Theme.Well.Now);
        if (isBusy)
            canvas.DrawRing(SKRect.Inflate(room, -EdgeWidth, -EdgeWidth), Radius - EdgeWidth, EdgeWidth, Theme.Accent.Now);
    }
}
