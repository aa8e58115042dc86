namespace Engine.Interface;

/// <summary>Tells when it is clicked.</summary>
public class Button : Control, IPointerClick
{
    public event Action? Clicked;

    /// <summary>The way out: the Escape key clicks it too, when nothing covers it.</summary>
    public bool TakesEscape { get; init; }

    /// <summary>The way on: the same with the Enter key.</summary>
    public bool TakesEnter { get; init; }

    /// <summary>Has everybody who listens called, even when something covers the button or it isn't to be used.</summary>
    public void Click() => Clicked.Raise(this);

    /// <summary>Nobody listens any more.</summary>
    public virtual void ForgetListeners() => Clicked = null;

    private protected override bool Rises => true;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!CanBeUsed)
            return;
        App.Current.Pointer.TellUse(this);
        Click();
    }
}
