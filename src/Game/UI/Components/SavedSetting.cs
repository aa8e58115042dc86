using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace UI.Components;

/// <summary>The connection between a saved setting and the switch that shows and changes it.</summary>
sealed class SavedSetting(SliderToggle toggle, PlayerPrefsBool setting, Action<bool> apply)
{
    public void Init() => toggle.OnChangedValue += OnChanged;
    public void DeInit() => toggle.OnChangedValue -= OnChanged;

    public void UpdateToggle() => toggle.SetValue(setting.Value, triggerCallback: false);

    void OnChanged(bool value)
    {
        setting.Value = value;
        apply(value);
    }
}
