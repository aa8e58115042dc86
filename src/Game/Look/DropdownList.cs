using Engine;
using Engine.Interface;
using Engine.Text;
using SkiaSharp;

namespace Look;

/// <summary>
/// The open list of a <see cref="Dropdown"/>, in front of everything else until an option is picked. Long lists scroll.
/// </summary>
sealed class DropdownList : UiComponent
{
    const float RowHeight = 92, Gap = 12, Inset = 14, MaxHeight = 900;

    /// <summary>A length, in canvas units, that reaches from any dropdown beyond the edge of any window.</summary>
    const float BeyondWindow = 20_000;

    readonly Dropdown _owner;
    readonly KeyboardFocus _focus = new();
    readonly ScrollView _view;
    readonly Option[] _options;

    public DropdownList(Dropdown owner)
    {
        _owner = owner;
        _options = [.. owner.Options.Select((text, index) => new Option(text, index == owner.Index, owner.CanPick(index)))];
        foreach (var (index, option) in _options.Index())
            option.Clicked += () => owner.Pick(index);
        // An invisible button behind the list, so that a click anywhere else closes it.
        var outside = new Button { Place = Place.Fill(-BeyondWindow, -BeyondWindow, -BeyondWindow, -BeyondWindow) };
        outside.Clicked += owner.Close;
        _focus.Escaped += owner.Close;

        Object.Add(new Canvas { SortingOrder = (owner.Object.FindAbove<Canvas>()?.SortingOrder ?? 0) + 1 });
        Object.Add(_focus);
        Add(outside,
            new Sheet
            {
                Place = PlaceFor(_options.Length * RowHeight + 2 * Inset),
                Children = [_view = new ScrollView { Place = Place.Fill(Inset, Inset, Inset, Inset), SoftEdge = RowHeight / 2, Content = new VerticalList { Children = _options } }],
            },
            new FocusRing(_focus));
    }

    protected override void OnStarted()
    {
        var current = _options[_owner.Index];
        _focus.ContinueFrom(current);
        _view.Reveal(current.Rect);
    }

    Place PlaceFor(float height)
    {
        var rect = _owner.Rect;
        // With y up, Top is the lower edge and Bottom the upper one.
        var (lowerEdge, upperEdge) = (rect.Rect.Top, rect.Rect.Bottom);
        var (windowBottom, windowTop) = (rect.FromWindow(default).Y, rect.FromWindow(Display.Size).Y);
        var below = lowerEdge - windowBottom - 2 * Gap;
        var above = windowTop - upperEdge - 2 * Gap;
        height = MathF.Min(height, MaxHeight);
        return height <= below || below >= above
            ? Place.TopBar(MathF.Min(height, below), rect.Height + Gap)
            : Place.BottomBar(MathF.Min(height, above), rect.Height + Gap);
    }

    sealed class Sheet : Graphic, ISurfaced
    {
        const float Radius = 36;

        public Sheet() => TakesRays = true;

        public Surface Surface => Surface.Raised;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            SoftShadow.Popup.Draw(canvas, SKRect.Create(size), Radius);
            canvas.FillRounded(SKRect.Create(size), Radius, Surface.Color.Now);
        }
    }

    sealed class Option : Button
    {
        const float Sides = 24, CheckSize = 40;

        public Option(string text, bool isChosen, bool canBePicked)
        {
            Place = Place.TopBar(RowHeight);
            Interactable = canBePicked;
            var tone = isChosen ? Tone.Accent : canBePicked ? Tone.Text : Tone.Mute;
            Add(new Text(text) { Place = Place.Fill(left: Sides, right: Sides + CheckSize), Align = Align.Left, Tone = tone });
            if (isChosen)
                Add(new Icon("check") { Place = Place.Right(Sides, CheckSize, CheckSize), Tone = Tone.Accent });
        }
    }
}
