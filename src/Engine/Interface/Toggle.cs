namespace Engine.Interface;

/// <summary>Is on or off, and changes when it is clicked.</summary>
public class Toggle : Control, IPointerClick
{
    bool _isOn;

    /// <summary>Raised at every change but a quiet one.</summary>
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

    /// <summary>Puts it on or off without telling those who act on it.</summary>
    public void SetQuietly(bool isOn)
    {
        if (_isOn == isOn)
            return;
        _isOn = isOn;
        ShowState();
    }

    private protected override bool Rises => true;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!CanBeUsed)
            return;
        App.Current.Pointer.TellUse(this);
        IsOn = !IsOn;
    }
}
