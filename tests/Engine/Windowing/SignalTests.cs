using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Driver;
using Engine.Windowing;
using SkiaSharp;
using static SDL.SDL3;

namespace EngineTests.Windowing;

public sealed class SignalTests
{
    [Fact]
    public async Task TheSecondSignalOfAClosedTerminalLetsTheGameSaveEverything()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        PosixSignalContext first = new(PosixSignal.SIGHUP), second = new(PosixSignal.SIGHUP);
        using var game = new GameDriver();
        Task ended;
        using (var window = new GameWindow(game.App, "Test", SKImage.Create(new(16, 16)), DrawingWay.Processor))
        {
            var firstEnded = Task.Run(() => EndProperly(window, first));
            window.Run();
            ended = Task.WhenAll(firstEnded, Task.Run(() => EndProperly(window, second)));
        }
        await ended;
        Assert.True(first.Cancel && second.Cancel);
    }

    [UnsafeAccessor(UnsafeAccessorKind.Method)]
    static extern void EndProperly(GameWindow window, PosixSignalContext signal);
}
