namespace Engine.Interface;

/// <summary>Lets the player choose a number on a horizontal line, with the minimum on the left.</summary>
public class Slider : Control, IDrag
{
    const int StepsOfWholeRange = 20;

    /// <summary>Raised when the value has changed, even by code.</summary>
    public event Action<float>? Changed;

    public float Min { get; set => SetLimit(ref field, value); }
    public float Max { get; set => SetLimit(ref field, value); } = 1;
    public bool WholeNumbers { get; set => SetLimit(ref field, value); }

    public float Value
    {
        get;
        set
        {
            var valid = Math.Clamp(WholeNumbers ? Maths.Round(value) : value, Min, Math.Max(Min, Max));
            if (field == valid)
                return;
            field = valid;
            ShowState();
            Changed.Raise(this, valid);
        }
    }

    /// <summary>The position of the value between the minimum and the maximum, from 0 to 1.</summary>
    public float Share => Max > Min ? (Value - Min) / (Max - Min) : 0;

    /// <summary>Moves the value by this number of steps; negative ones go to the left.</summary>
    public void Move(int steps) => Value += steps * (WholeNumbers ? 1 : (Max - Min) / StepsOfWholeRange);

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
        Value = Min + (Max - Min) * (Rect.FromWindow(pointer.Position).X - line.Left) / line.Width;
    }

    void SetLimit<T>(ref T limit, T value)
    {
        limit = value;
        Value = Value; // applies the new limits
        ShowState();
    }
}
