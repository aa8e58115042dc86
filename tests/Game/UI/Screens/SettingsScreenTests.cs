using Driver;
using Look;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;
using Services;
using UI;
using UI.Screens;

namespace GameTests.UI.Screens;

public class SettingsScreenTests
{
    [Theory]
    [InlineData("", false)]
    [InlineData("https://example.org/help", false)]
    [InlineData("", true)]
    [InlineData("https://example.org/help", true)]
    public async Task SettingsOfferSupportAndPrivacyOnlyIfTheyAreAvailable(string address, bool needsConsent)
    {
        using var content = new EditedContent();
        content.SetText(PelkoKit.SupportAddressKey, address);
        var opened = new List<string>();
        using var game = new GameDriver(change: content.ApplyTo).WithScreens();
        game.App.PageOpened += page => opened.Add(page.AbsoluteUri);
        var reports = new List<string>();
        LocalPublisher.Current.IsConsentNeeded = needsConsent;
        LocalPublisher.Current.Events.Written += reports.Add;

        var screen = await ServiceLocator.UI.Show<SettingsScreen>(ScreenNames.SettingsScreen);
        game.Run(0.5f);
        var (support, privacy) = (Find("Settings.Support"), Find("Settings.Privacy"));
        Assert.Equal((address.Length > 0, needsConsent), (support != null, privacy != null));
        if (support != null)
            game.Click(support);
        if (privacy != null)
            game.Click(privacy);
        Assert.Equal(address.Length > 0 ? [address] : [], opened);
        Assert.Equal(needsConsent, reports.Any(static report => report.Contains("consent_revoked")));

        Assert.True(ServiceLocator.UI.IsShown(ScreenNames.SettingsScreen));
        game.Click(screen.Object.Find<CloseButton>()!);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.SettingsScreen));

        PillButton? Find(string key) => screen.Object.FindAll<PillButton>().Find(button => button.Label.Text == Say(key));
    }
}
