using DataStorage;
using Driver;
using Engine.Interface;
using Engine.Tasks;
using Infrastructure.JsonLevel;
using Kesh.Data;
using Kesh.Services;
using Look;
using PelkoKitWrapper;
using UI;
using UI.Components;

namespace GameTests.UI.Components;

public sealed class SettingsTests : IDisposable
{
    readonly GameDriver _game = new GameDriver(1080, 1920).WithScreens();
    readonly SettingsContainer _settings;

    public SettingsTests()
    {
        // The settings have the switch "Settings.RemoveAds" from this level on.
        Data.Meta.CurrentLevel.Value = Data.Configs.NoAdsOfferConfig.ProgressToShow;
        _settings = _game.Show(new SettingsContainer { Place = Place.Centre(800, 700) });
        _settings.Init();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ASettingAppliesAtOnceAndIsSaved()
    {
        foreach (var key in new[] { "Settings.Sound", "Settings.Music" })
            Click(key);
        Assert.Equal((false, false), (Data.Settings.SoundEnabled.Value, Data.Settings.MusicEnabled.Value));
        Assert.Equal(0, _game.App.Store.GetInt("Settings.SoundEnabled", 1));
        var audio = PelkoData.Configs.Audio;
        Assert.Equal((audio.MuteValue, audio.MuteValue), (audio.MasterMixer[audio.SoundVolumeTag].Decibels, audio.MasterMixer[audio.MusicVolumeTag].Decibels));

        // The switches are updated whenever the settings are shown.
        _settings.HideAsync(immediately: true).Forget();
        Data.Settings.MusicEnabled.Value = true;
        _settings.ShowAsync(immediately: true).Forget();
        Assert.Equal((false, true), (SwitchOf("Settings.Sound").IsOn, SwitchOf("Settings.Music").IsOn));

        // Clicking the name must toggle the switch.
        _game.Click(_settings.Object.FindAll<Text>().Single(static text => text.Text == Say("Settings.Sound")));
        Assert.True(Data.Settings.SoundEnabled.Value);
        _game.Run(0.5f);
        Click("Settings.Sound");

        // After DeInit, the switch no longer has an effect.
        _settings.DeInit();
        Click("Settings.Sound");
        Assert.False(Data.Settings.SoundEnabled.Value);
    }

    [Fact]
    public void TheThemeFollowsItsSwitch()
    {
        var changes = new List<(bool, bool)>();
        Data.Gameplay.OnToggleTheme += (isDark, withAnimation) => changes.Add((isDark, withAnimation));
        Click("Settings.DarkTheme");
        Assert.Equal([(false, true)], changes);
        Assert.False(SaveUtility.DarkTheme);
    }

    [Fact]
    public void TheSwitchForAdvertisementsOpensItsOffer()
    {
        Click("Settings.RemoveAds");
        Assert.Equal((false, true), (SwitchOf("Settings.RemoveAds").IsOn, Service.UI.IsShown(ScreenNames.NoAdsOffer)));

        Service.UI.Hide(ScreenNames.NoAdsOffer);
        PelkoKit.enablePremium();
        Click("Settings.RemoveAds");
        Assert.Equal((true, false), (SwitchOf("Settings.NoAds").IsOn, Service.UI.IsShown(ScreenNames.NoAdsOffer)));
    }

    void Click(string key)
    {
        _game.Click(SwitchOf(key));
        _game.Run(0.5f);        // another click sooner would be the second half of a double click
    }

    Switch SwitchOf(string key) =>
        _settings.Object.FindAll<Label>().Single(label => label.Text == Say(key)).Object.Parent!.Find<Switch>()!;
}
