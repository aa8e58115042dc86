using Driver;
using Engine;
using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Kesh.Services;

namespace KeshTests.Services;

public sealed class DebugLogTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly List<string> _lines = [];

    public DebugLogTests()
    {
        Log.Written += Note;
        // Milliseconds are written without leading zeros, so this is 13:02:03.7.
        _game.Clock.Now = new DateTime(2026, 5, 4, 13, 2, 3, millisecond: 7);
    }

    public void Dispose()
    {
        Log.Written -= Note;
        _game.Dispose();
    }

    [Fact]
    public void TheLogMaskFiltersMessagesButNeverErrors()
    {
        // The default mask has Time and Analytics, but neither Input nor Items.
        var log = new DebugLogService(new DebugLogLogic(DebugLogType.Default));
        log.Log("time", DebugLogType.Time);
        log.Log("input", DebugLogType.Input);
        log.Log("both", DebugLogType.Input | DebugLogType.Time);
        log.Log(() => "table", DebugLogType.Analytics);         // without the time, which would shift the table's first line
        log.Log(() => throw new InvalidOperationException("The text isn't needed"), DebugLogType.Items);
        log.GetLogger(DebugLogType.Time).Log("library");
        log.GetLogger(DebugLogType.Items).Log("hidden");
        log.SetMask(DebugLogType.None);
        log.Log("hidden", DebugLogType.All);
        log.GetLogger(DebugLogType.Time).LogError("broken");
        log.SetDebugLogic(new DebugLogEmptyLogic());
        log.LogError("swallowed");
        Assert.Equal(
            ["Information [13:02:03.7] time", "Information [13:02:03.7] both", "Information table", "Information [13:02:03.7] library", "Error [13:02:03.7] broken"],
            _lines);
    }

    [Fact]
    public void TheGamesLogStartsWithTheStoredMask()
    {
        PlayerPrefsCollection.Init(new DictionaryBackend(new() { ["DebugData.DebugLogType"] = DebugLogType.Input.Mask }));
        PelkoData.Create();
        GlobalServiceContainer.Create();
        GlobalService.Create();
        GlobalService.DebugLog.Log("input", DebugLogType.Input);
        GlobalService.DebugLog.Log("time", DebugLogType.Time);
        Assert.Equal(["Information [13:02:03.7] input"], _lines);
    }

    void Note(LogLevel level, string text) => _lines.Add($"{level} {text}");
}
