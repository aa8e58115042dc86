using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace UI.Components;

/// <summary>Connects a saved setting with the switch that shows and changes it.</summary>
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
