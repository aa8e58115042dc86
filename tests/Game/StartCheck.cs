using System.Runtime.CompilerServices;
using Driver;
using Engine.Assets;
using Infrastructure;
using Look;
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
        ReadAllTokens();
        Console.SetError(log);
        if (game.App.Failure is ContentException reason)
        {
            Console.WriteLine($"The game can't start: content/{reason.Message}");
            Environment.Exit(1);
        }
        return default;
    }

    public ValueTask StopAsync() => default;

    /// <summary>Lets all elements read their colours and measures, as many do that only when they are first used.</summary>
    static void ReadAllTokens()
    {
        try
        {
            foreach (var type in typeof(DesignToken).Assembly.GetTypes().Where(static type => type is { Namespace: nameof(Look), ContainsGenericParameters: false }))
                RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        }
        catch (TypeInitializationException)
        {
            // The game has noted a fault in its contents. Any other error fails the tests that need the class.
        }
    }
}
