namespace Engine.Interface;

/// <summary>A number that is chosen along a line, from the least on the left to the most on the right.</summary>
public class Slider : Control, IDrag
{
    const int StepsOfAll = 20;

    /// <summary>Raised when the number is another one, also when code has set it.</summary>
    public event Action<float>? Changed;

    public float Least { get; set => SetLimit(ref field, value); }
    public float Most { get; set => SetLimit(ref field, value); } = 1;
    public bool WholeNumbers { get; set => SetLimit(ref field, value); }

    public float Value
    {
        get;
        set
        {
            var valid = Math.Clamp(WholeNumbers ? Maths.Round(value) : value, Least, Math.Max(Least, Most));
            if (field == valid)
                return;
            field = valid;
            ShowValue();
            Changed.Raise(this, valid);
        }
    }

    /// <summary>How far along the line the value stands, from 0 to 1.</summary>
    public float Share => Most > Least ? (Value - Least) / (Most - Least) : 0;

    /// <summary>An element whose right edge stands at the value.</summary>
    public UiComponent? Fill { get; set => Follow(out field, value); }

    /// <summary>An element whose middle stands at the value.</summary>
    public UiComponent? Knob { get; set => Follow(out field, value); }

    /// <summary>Goes some steps to the right, or to the left below zero.</summary>
    public void Move(int steps) => Value += steps * (WholeNumbers ? 1 : (Most - Least) / StepsOfAll);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!CanBeUsed)
            return;
        var line = Rect.Rect;
        Value = Least + (Most - Least) * (Rect.FromWindow(pointer.Position).X - line.Left) / line.Width;
    }

    void SetLimit<T>(ref T limit, T value)
    {
        limit = value;
        Value = Value;
        ShowValue();
    }

    void Follow(out UiComponent? follower, UiComponent? value)
    {
        follower = value;
        ShowValue();
    }

    void ShowValue()
    {
        if (Fill is { Rect: var fill })
            fill.AnchorMax = fill.AnchorMax with { X = Share };
        if (Knob is { Rect: var knob })
            (knob.AnchorMin, knob.AnchorMax) = (knob.AnchorMin with { X = Share }, knob.AnchorMax with { X = Share });
        ShowState();
    }
}
