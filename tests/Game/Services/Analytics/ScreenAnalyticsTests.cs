using Driver;
using Kesh.Services;
using Kesh.Services.Ui;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper.StandIn;
using Services;
using Services.Analytics;

namespace GameTests.Services.Analytics;

public class ScreenAnalyticsTests
{
    [Theory]
    [InlineData("Screens/Any Screen 2.prefab", "Any Screen 2")]
    [InlineData("Screens/Any/Popup", "Any/Popup")]
    [InlineData("Overlay", "Overlay")]
    public void AScreenIsReportedByItsName(string key, string name)
    {
        using var game = new GameDriver().WithScreens();
        game.App.Catalogue.RegisterTemplate(key, static () => new EmptyScreen());
        LocalServiceContainer.Register(new AnalyticsService());
        var reports = new List<string>();
        LocalPublisher.Current.Events.Written += line => reports.Add((string)JObject.Parse(line)["name"]!);
        ServiceLocator.UI.Show(key);
        Assert.Equal([name], reports);
    }

    sealed class EmptyScreen : BaseScreen;
}
