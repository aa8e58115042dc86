using Engine.Interface;
using Kesh.Services;
using Look;
using Services;
using UI.Components.BaseUIComponent;

namespace UI.Components;

/// <summary>A switch for a setting.</summary>
public sealed class SliderToggle : UIElement
{
    readonly Toggle _toggleButton = new Switch();

    public SliderToggle() => Add(_toggleButton);

    public event Action<bool>? OnChangedValue;

    public bool Value => _toggleButton.IsOn;

    /// <param name="triggerCallback">Whether to raise <see cref="OnChangedValue"/>.</param>
    public void SetValue(bool value, bool triggerCallback)
    {
        if (Value == value)
            return;
        _toggleButton.SetQuietly(value);
        if (triggerCallback)
            InvokeOnChangedValue();
    }

    public void InvokeOnChangedValue() => OnChangedValue?.Invoke(Value);

    protected override Task InitializeProcessAsync(CancellationToken cancellationToken)
    {
        _toggleButton.Changed += OnClicked;
        return base.InitializeProcessAsync(cancellationToken);
    }

    void OnClicked(bool value)
    {
        InvokeOnChangedValue();
        ServiceLocator.HapticService.Play(HapticEffectType.LightImpact);
    }
}
