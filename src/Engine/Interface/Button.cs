namespace Engine.Interface;

/// <summary>A control that raises an event when it is clicked.</summary>
public class Button : Control, IPointerClick
{
    public event Action? Clicked;

    /// <summary>Whether the Escape key clicks the button too, unless something covers it.</summary>
    public bool TakesEscape { get; init; }

    /// <summary>Whether the Enter key clicks the button too, unless something covers it or a <see cref="KeyboardFocus"/> is enabled.</summary>
    public bool TakesEnter { get; init; }

    /// <summary>Whether a click spends something, or gives it up, without asking.</summary>
    public bool IsCostly { get; init; }

    /// <summary>Raises <see cref="Clicked"/>, even if the button is covered or can't be used.</summary>
    public void Click() => Clicked.Raise(this);

    /// <summary>Removes all handlers of <see cref="Clicked"/>.</summary>
    public virtual void RemoveListeners() => Clicked = null;

    private protected override bool GrowsUnderPointer => true;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (TryUse())
            Click();
    }
}
