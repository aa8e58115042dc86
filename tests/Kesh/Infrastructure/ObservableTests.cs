using Kesh.Infrastructure.Tools;

namespace KeshTests.Infrastructure;

public class ObservableTests
{
    [Fact]
    public void OnlyADifferentValueRaisesAChange()
    {
        var changes = new List<DateTime>();
        var noon = new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Local);
        var time = new Observable<DateTime>();
        time.Changed += Note;
        time.Value = default;
        time.Value = noon;
        time.Value = DateTime.SpecifyKind(noon, DateTimeKind.Utc);      // equal, as the kind isn't compared
        time.OnChanged -= Note;     // the same event as Changed
        time.Value = default;
        Assert.Equal([noon], changes);

        void Note(DateTime value)
        {
            Assert.Equal(time.Value, value);
            changes.Add(value);
        }
    }

    [Fact]
    public void TrackingAValueCallsTheHandlerAtOnce()
    {
        var changes = new List<DayOfWeek>();
        var day = new ObservableEnum<DayOfWeek>(DayOfWeek.Friday);
        day.Track(changes.Add);
        day.Value = DayOfWeek.Monday;
        day.Untrack(changes.Add);
        day.Value = DayOfWeek.Tuesday;
        Assert.Equal([DayOfWeek.Friday, DayOfWeek.Monday], changes);
        Assert.Equal("Tuesday", day.ToString());
    }
}
