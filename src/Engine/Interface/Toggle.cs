namespace Engine.Interface;

/// <summary>A control that is on or off, and switches when it is clicked.</summary>
public class Toggle : Control, IPointerClick
{
    bool _isOn;

    public Toggle() => IsSwitch = true;

    /// <summary>Raised when the state changes, except by <see cref="SetQuietly"/>.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            SetQuietly(value);
            Changed.Raise(this, value);
        }
    }

    /// <summary>Sets the state without raising <see cref="Changed"/>.</summary>
    public void SetQuietly(bool isOn)
    {
        if (_isOn == isOn)
            return;
        _isOn = isOn;
        ShowState();
    }

    private protected override bool GrowsUnderPointer => true;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (TryUse())
            IsOn = !IsOn;
    }
}
