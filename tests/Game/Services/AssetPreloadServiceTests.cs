using System.Net;
using System.Net.Sockets;
using System.Text;
using DataStorage;
using Driver;
using Engine.Tasks;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Services;
using Services.AssetLoader;

namespace GameTests.Services;

public sealed class AssetPreloadServiceTests : IDisposable
{
    const string Level = """{"XSize":2,"YSize":1,"Revedo":[{"Indices":[0,1]}]}""";
    const string Good = "200 OK\r\n\r\n" + Level, Broken = "200 OK\r\n\r\n{}", Short = "200 OK\r\nContent-Length: 99\r\n\r\n" + Level;
    const string OddEncoding = "200 OK\r\nContent-Type: text/plain; charset=none\r\n\r\n\uFEFF" + Level;
    const string Missing = "404 Not Found\r\n\r\n", Huge = "200 OK\r\nContent-Length: 99999999999\r\n\r\n", Elsewhere = "302 Found\r\nLocation: file:///level.json\r\n\r\n";

    readonly TcpListener _server = new(IPAddress.Loopback, port: 0);
    readonly EditedContent _content = new();
    readonly string _saveFolder = Directory.CreateTempSubdirectory("fletch-test-").FullName;
    readonly List<string> _events = [];

    static AssetPreloadService Service => GlobalServiceContainer.Get<AssetPreloadService>()!;

    public AssetPreloadServiceTests()
    {
        // A proxy that the machine may use can't reach this server.
        HttpClient.DefaultProxy = new WebProxy();
        _server.Start();
        _content.Write("groups.json", $$"""{"birds": "http://{{_server.LocalEndpoint}}/later/"}""");
    }

    public void Dispose()
    {
        _server.Dispose();
        _content.Dispose();
        Directory.Delete(_saveFolder, recursive: true);
    }

    [Theory]
    [InlineData("duck", "started, 0 %, 100 %, completed", Good)]
    [InlineData("duck owl swan", "started, 0 %, 50 %, 100 %, completed", Good, OddEncoding, Good)]
    [InlineData("duck", "started, 0 %, started, 0 %, started, 0 %, 100 %, completed", Missing, Broken, Good)]
    [InlineData("duck owl", "started, 0 %, started, 0 %, started, 0 %, failed", Good, Short, Huge, Elsewhere)]
    public void AGroupIsDownloadedInThreeAttempts(string levels, string events, params string[] answers)
    {
        using (var game = Begin(levels))
        {
            var preload = Service.PreloadAssets(new LevelsAssetCollector());
            foreach (var answer in answers)
                Answer(game, answer);
            WaitFor(game, () => preload.IsCompleted);
            Assert.Equal(events, string.Join(", ", _events));
        }
        // What has arrived stays there.
        _server.Stop();
        using (Begin(levels))
        {
            Assert.Equal(events.EndsWith("completed", StringComparison.Ordinal), Service.IsAssetGroupLoaded("birds"));
            Assert.Equal(Level, LevelService.PreloadLevel("duck").Result?.Get<JsonGameLevelData>()!.jsonString);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGroupCanComeFromAFolder(bool isAddress)
    {
        const string Name = "duck#1";
        File.WriteAllText(Path.Combine(_saveFolder, $"{Name}.json"), Level);
        _content.Write("groups.json", $$"""{"birds": "{{(isAddress ? $"{new Uri(_saveFolder)}" : _saveFolder)}}"}""");
        using var game = Begin(Name);
        Service.PreloadAssetGroup("birds").Forget();
        WaitFor(game, () => Service.IsAssetGroupLoaded("birds"));
    }

    [Fact]
    public void PlayersAreNotToldThatDownloadsCantBeSaved()
    {
        File.WriteAllText(Path.Combine(_saveFolder, "downloads"), "damaged");
        // A folder of this name keeps the file from being written.
        Directory.CreateDirectory(Path.Combine(_saveFolder, "downloads.new"));
        using var game = Begin("duck");
        Assert.False(Service.IsAssetGroupLoaded("birds"));
        game.App.Save();
        game.App.FinishSaving();
        Assert.Empty(game.App.TakeSaveErrors());
        Assert.Null(game.App.SaveFailure);
    }

    [Fact]
    public void TheEndOfTheServiceCancelsDownloads()
    {
        using var game = Begin("duck");
        var preload = Service.PreloadAssetGroup("birds");
        Assert.Equal((PreloadStatus.Downloading, 0), Service.GetStatus("birds"));
        Service.DeInit();
        WaitFor(game, () => preload.IsCompleted);
        Assert.Equal((PreloadStatus.NotStarted, 0), Service.GetStatus("birds"));
        Assert.Equal(["started"], _events);
    }

    GameDriver Begin(string levels)
    {
        var game = new GameDriver(saveFolder: _saveFolder, change: _content.ApplyTo).WithServices();
        var entries = levels.Split(' ').Select(static level => $$"""{"LevelName": "{{level}}", "Label": "birds"}""");
        Data.Configs.Levels.InitWithRemote($$"""{"Levels": [{{string.Join(',', entries)}}]}""");
        Data.Configs.AssetPreloadConfig.InitWithRemote("""{"Events": [{"Id": "first", "Tag": "birds"}]}""");
        Service.OnStarted += _ => Note("started");
        Service.OnProgress += (_, progress) => Note($"{progress:P0}");
        Service.OnCompleted += _ => Note("completed");
        Service.OnFailed += (_, _) => Note("failed");
        return game;
    }

    /// <summary>Adds an event, unless it only repeats the last one.</summary>
    void Note(string text)
    {
        if (_events.LastOrDefault() != text)
            _events.Add(text);
    }

    /// <summary>Answers the next request after a while, in which the progress is reported.</summary>
    void Answer(GameDriver game, string answer)
    {
        WaitFor(game, _server.Pending);
        game.Run(2);
        using var stream = new NetworkStream(_server.AcceptSocket(), ownsSocket: true);
        new StreamReader(stream).ReadLine();
        stream.Write(Encoding.UTF8.GetBytes("HTTP/1.1 " + answer));
    }

    /// <summary>Runs the game until the condition is true. The network takes real time, not that of the game.</summary>
    static void WaitFor(GameDriver game, Func<bool> condition) =>
        Assert.True(SpinWait.SpinUntil(() => game.RunUntil(condition, atMostSeconds: 0.1f), millisecondsTimeout: 20_000));
}
