using DataStorage;
using Engine.Interface;
using Look;
using Services;
using UI.Components.Home;

namespace UI.Components;

partial class SettingsContainer
{
    readonly SliderToggle _soundToggle = new(), _musicToggle = new(), _hapticToggle = new(), _themeToggle = new(), _removeAdsToggle = new();

    public SettingsContainer()
    {
        // The container becomes as high as its rows.
        Place = Place.TopBar(height: 0);
        Object.Add(new VerticalList());
        Object.Add(new ContentFitter());
        Add(
            new SettingRow("sound", new() { Key = "Settings.Sound" }, _soundToggle),
            new SettingRow("music", new() { Key = "Settings.Music" }, _musicToggle),
            new SettingRow("vibration", new() { Key = "Settings.Vibration" }, _hapticToggle) { Active = ServiceLocator.HapticService.HapticSupported() },
            new SettingRow("theme", new() { Key = "Settings.DarkTheme" }, _themeToggle) { With = [new ToggleThemeButtonComponent(_themeToggle)] },
            new SettingRow("no-ads", new() { Key = "Settings.NoAds" }, _removeAdsToggle) { Active = Data.Configs.NoAdsOfferConfig.IsDueAt(Data.Meta.CurrentLevel.Value) });
    }
}
