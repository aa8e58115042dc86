using System.Globalization;
using Kesh.Extensions;

namespace KeshTests.Extensions;

public class TimeTextTests
{
    [Theory]
    [InlineData("1.02:03:04", "1d 2h 3m 4s")]
    [InlineData("01:30:00", "1h 30m")]
    [InlineData("3.00:00:05", "3d 5s")]
    [InlineData("00:00:00.999", "0s")]
    [InlineData("-1.02:00:00", "- 1d 2h")]
    [InlineData("-00:00:00.400", "-")]      // less than a second, so only the sign is left
    public void DurationsAreWrittenByTheirParts(string duration, string text)
    {
        var value = TimeSpan.Parse(duration, CultureInfo.InvariantCulture);
        Assert.Equal(text, value.ToConfigString());
        Assert.Equal(TimeSpan.FromSeconds(Math.Truncate(value.TotalSeconds)), text.FromConfigString());
    }

    [Theory]
    [InlineData("30m 1h", 90)]
    [InlineData("1h 90m", 150)]
    [InlineData("1h 5h", 60)]           // only the first of each unit counts
    [InlineData("5ms", 5)]              // minutes, as there are no milliseconds
    [InlineData("1d -2h", -26 * 60)]    // a minus sign anywhere applies to the whole duration
    [InlineData("1H", 0)]               // units are lowercase, and directly behind their numbers
    [InlineData("2 h", 0)]
    [InlineData(null, 0)]
    public void DurationsAreReadInAnyOrderOfTheirParts(string? text, int minutes) =>
        Assert.Equal(TimeSpan.FromMinutes(minutes), text.FromConfigString());

    [Theory]
    [InlineData("30m 1h", true)]
    [InlineData("1d 2d", false)]
    [InlineData("2 days", false)]
    public void ADurationOfWhichAPartIsIgnoredIsRecognised(string text, bool isWhole) => Assert.Equal(isWhole, text.IsConfigString());

    [Theory]
    [InlineData("99999999999s")]
    [InlineData("2000000000d")]
    public void ATooLongDurationIsAnError(string text) =>
        Assert.Throws<OverflowException>(() => text.FromConfigString());

    [Theory]
    [InlineData("01/03/2025", "2025-03-01T00:00:00", "01/03/2025")]
    [InlineData(" 01/03/2025  13:45 ", "2025-03-01T13:45:00", "01/03/2025 13:45")]
    // Texts in any other format become the earliest date.
    [InlineData("2025-03-01", "0001-01-01T00:00:00", "01/01/0001")]
    [InlineData("01/03/2025 13:45:10", "0001-01-01T00:00:00", "01/01/0001")]
    [InlineData("", "0001-01-01T00:00:00", "01/01/0001")]
    public void DatesAreInUniversalTime(string text, string expected, string written)
    {
        var date = text.FromDateTimeString();
        Assert.Equal(expected, date.ToString("s", CultureInfo.InvariantCulture));
        Assert.Equal(written, DateTime.SpecifyKind(date, DateTimeKind.Utc).ToConfigString());
    }

    [Fact]
    public void ASecondAfterMidnightIsWrittenWithItsTime() =>
        Assert.Equal("01/03/2025 00:00", new DateTime(2025, 3, 1, 0, 0, 1, DateTimeKind.Utc).ToConfigString());

    [Theory]
    [InlineData("07:05", "07:05")]
    [InlineData("25:75:99", "23:59:59")]
    [InlineData("07::30", "07:00:30")]
    [InlineData("ab:10", "00:10")]
    [InlineData("-3:10", "00:10")]
    [InlineData("7", "00:00")]          // hours alone aren't a time of day
    public void TimesOfDayStayWithinOneDay(string text, string written) =>
        Assert.Equal(written, text.FromTimeOfDayString().ToTimeOfDayString());

    [Theory]
    [InlineData(24, "00:00")]
    [InlineData(25, "01:00")]
    public void ATimeOfDayOfMoreThanADayWrapsAround(int hours, string written) => Assert.Equal(written, TimeSpan.FromHours(hours).ToTimeOfDayString());

    [Fact]
    public void WeeksBeginOnSunday()
    {
        var sunday = new DateTime(2026, 5, 3);
        Assert.Equal(sunday, sunday.AddHours(15).StartOfWeek());
        Assert.Equal(sunday, sunday.AddDays(6).AddHours(23).StartOfWeek());
        Assert.Equal(TimeSpan.FromHours(15), sunday.AddHours(15).TimeOfDay());
    }
}
