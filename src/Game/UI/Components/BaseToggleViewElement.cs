using Engine.Interface;
using UI.Components.BaseUIComponent;

namespace UI.Components;

/// <summary>An element that can be switched between two looks, such as a star in a row of stars.</summary>
public abstract class BaseToggleViewElement : UIElement
{
    public bool Value { get; private set; }

    public Task SetValueAsync(bool value, bool immediately = false)
    {
        if (Value == value)
            return Task.CompletedTask;
        Value = value;
        return value ? SetEnabledViewAsync(immediately) : SetDisabledViewAsync(immediately);
    }

    protected abstract Task SetEnabledViewAsync(bool immediately);
    protected abstract Task SetDisabledViewAsync(bool immediately);

    /// <summary>Shows at once how the element looks while <see cref="Value"/> is true.</summary>
    protected abstract void SetEnabledView();

    /// <summary>Shows at once how the element looks while <see cref="Value"/> is false.</summary>
    protected abstract void SetDisabledView();
}

/// <summary>Shows one of two elements, depending on the value.</summary>
public class ToggleViewElementSwitchGo : BaseToggleViewElement
{
    readonly UiComponent _enabledView, _disabledView;

    public ToggleViewElementSwitchGo(UiComponent enabledView, UiComponent disabledView)
    {
        (_enabledView, _disabledView) = (enabledView, disabledView);
        Add(disabledView, enabledView);
        SetDisabledView();
    }

    protected override Task SetEnabledViewAsync(bool immediately)
    {
        SetEnabledView();
        return Task.CompletedTask;
    }

    protected override Task SetDisabledViewAsync(bool immediately)
    {
        SetDisabledView();
        return Task.CompletedTask;
    }

    protected override void SetEnabledView() => (_enabledView.Active, _disabledView.Active) = (true, false);
    protected override void SetDisabledView() => (_enabledView.Active, _disabledView.Active) = (false, true);
}
