using DataStorage;
using Engine.Interface;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Look;
using Services;
using UI.Components.Home;

namespace UI.Components;

partial class SettingsContainer
{
    readonly List<SavedSetting> _savedSettings = [];
    readonly SliderToggle _themeToggle = new(), _removeAdsToggle = new();
    readonly Text _removeAdsName = new();

    public SettingsContainer()
    {
        // The container becomes as high as its rows.
        Place = Place.TopBar(height: 0);
        Object.Add(new VerticalList());
        Object.Add(new ContentFitter());
        Add(
            new SettingRow("sound", new() { Key = "Settings.Sound" }, ToggleFor(Data.Settings.SoundEnabled, ServiceLocator.AudioService.EnableSounds)),
            new SettingRow("music", new() { Key = "Settings.Music" }, ToggleFor(Data.Settings.MusicEnabled, ServiceLocator.AudioService.EnableMusic)),
            new SettingRow("vibration", new() { Key = "Settings.Vibration" }, ToggleFor(Data.Settings.HapticEnabled, ServiceLocator.HapticService.EnableHaptic))
            {
                Active = ServiceLocator.HapticService.HapticSupported(),
            },
            new SettingRow("theme", new() { Key = "Settings.DarkTheme" }, _themeToggle) { With = [new ToggleThemeButtonComponent(_themeToggle)] },
            new SettingRow("no-ads", _removeAdsName, _removeAdsToggle) { Active = Data.Configs.NoAdsOfferConfig.IsDueAt(Data.Meta.CurrentLevel.Value) });
    }

    /// <summary>Returns a switch that shows a saved setting. Each change by the player is saved, and applied at once.</summary>
    SliderToggle ToggleFor(PlayerPrefsBool setting, Action<bool> apply)
    {
        var toggle = new SliderToggle();
        _savedSettings.Add(new(toggle, setting, apply));
        return toggle;
    }
}
