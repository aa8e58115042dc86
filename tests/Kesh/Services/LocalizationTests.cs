using Driver;
using Engine.Interface;
using Kesh.Services;
using PelkoKitWrapper;

namespace KeshTests.Services;

public sealed class LocalizationTests : IDisposable
{
    readonly GameDriver _game = new(change: platform => platform
        .WithContent("texts/en.json", """{"Win.Title": "Well\\ndone", "Moves": "{0} moves", "Month.May": "May"}""")
        .WithContent("texts/de.json", "{}")
        .WithContent("texts/ja.json", "{}")
        .WithContent("texts/hi.json", "{}"));

    public LocalizationTests()
    {
        GlobalServiceContainer.Create();
        GlobalServiceContainer.Register<IPelkoKitService>(new PelkoKitService());
        GlobalServiceContainer.Register(new LocalizationService());
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AKeyReturnsItsTextOrItself()
    {
        var localization = GlobalService.Localization;
        Assert.Equal("Well\ndone", localization.GetLocalizedString("Win.Title"));
        Assert.Equal("No\ntext", localization.GetLocalizedString("No\\ntext"));
        Assert.Equal("5 moves", localization.GetLocalizedString("Moves", 5));
        // Non-breaking spaces separate the thousands.
        Assert.Equal("1\u00a0234\u00a0567 moves", localization.GetLocalizedString("Moves", 1_234_567));
        Assert.Equal("May, 4", localization.GetLocalizedDateMD(new(2026, 5, 4)));
        Assert.Equal("Month.June, 1", localization.GetLocalizedDateMD(new(2026, 6, 1)));
    }

    [Theory]
    [InlineData(AppLanguage.English, "5/4/2026")]
    [InlineData(AppLanguage.German, "04.05.2026")]
    // Languages without a date format of their own use the English one.
    [InlineData(AppLanguage.Hindi, "5/4/2026")]
    public void DatesUseTheLanguageOfTheStart(AppLanguage language, string expected)
    {
        GlobalService.PelkoKit.OverrideSystemLanguage(language);
        var localization = new LocalizationService();
        localization.Init();
        GlobalService.PelkoKit.OverrideSystemLanguage(AppLanguage.Japanese);
        Assert.Equal(expected, localization.GetLocalizedDate(new(2026, 5, 4)));
    }

    [Theory]
    [InlineData("1.00:05:00", "1d")]
    [InlineData("2.03:00:00", "2d 3h")]
    [InlineData("02:30:10", "2h 30m")]
    [InlineData("02:00:10", "2h")]
    [InlineData("00:01:01", "1m 1s")]
    [InlineData("00:01:00", "1m")]
    [InlineData("00:00:45", "45s")]
    [InlineData("00:00:00", "0s")]
    public void DurationsShowTheirTwoLargestUnits(string span, string expected) =>
        Assert.Equal(expected, GlobalService.Localization.GetLocalizedTimeInterval(TimeSpan.Parse(span)));

    [Fact]
    public void ALabelShowsTheTextOfItsKey()
    {
        var label = new Label("before");
        var locale = label.Object.Add(new LocaleComponent());
        _game.App.World.Add(label);
        Assert.Equal("before", label.Text);
        locale.SetId("Moves");
        Assert.Equal(" moves", label.Text);
        locale.SetParameters(3);
        Assert.Equal("3 moves", label.Text);
        locale.SetId("NoText");
        Assert.Equal("NoText", label.Text);
    }
}
