using Driver;
using Engine.Assets;
using Infrastructure;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestPipelineStartup(typeof(GameTests.StartCheck))]

namespace GameTests;

/// <summary>
/// Starts the game before all tests. If a mistake in its contents prevents that, says so and ends the process, as nearly every test
/// would fail for the same reason.
/// </summary>
sealed class StartCheck : ITestPipelineStartup
{
    public ValueTask StartAsync(IMessageSink diagnosticMessageSink)
    {
        // Keeps the log of this start out of the tests' output.
        var log = Console.Error;
        Console.SetError(TextWriter.Null);
        using var game = new GameDriver().Begun();
        game.RunUntil(() => game.App.Failure != null || game.App.World.Find<BrannockGameLevel>() != null, atMostSeconds: 1);
        Console.SetError(log);
        if (game.App.Failure is ContentException reason)
        {
            Console.WriteLine($"The game can't start: content/{reason.Message}");
            Environment.Exit(1);
        }
        return default;
    }

    public ValueTask StopAsync() => default;
}
