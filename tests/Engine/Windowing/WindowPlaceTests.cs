using Driver;
using Engine;
using Engine.Windowing;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace EngineTests.Windowing;

/// <summary>Tests the window's position on a virtual screen of 1024 x 768 pixels.</summary>
public sealed unsafe class WindowPlaceTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("fletch-test-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData(400, 60, 300, 500, 400, 60, 300, 500)]
    [InlineData(1500, 60, 300, 500, 724, 60, 300, 500)]      // was on a second screen
    [InlineData(100, 500, 300, 500, 100, 268, 300, 500)]     // extended below the screen
    [InlineData(-50, -50, 3000, 2000, 0, 40, 1024, 728)]     // was on a larger screen; the title bar needs 40 pixels
    public void TheWindowIsRestoredWithinTheScreen(int x, int y, int width, int height, int newX, int newY, int newWidth, int newHeight)
    {
        Open(window =>
        {
            SDL_SetWindowSize(window, width, height);
            SDL_SetWindowPosition(window, x, y);
        });
        Open(window =>
        {
            int left, top, wide, high;
            SDL_GetWindowPosition(window, &left, &top);
            SDL_GetWindowSize(window, &wide, &high);
            Assert.Equal((newX, newY, newWidth, newHeight), (left, top, wide, high));
        });
    }

    [Fact]
    public void ADamagedFileIsReplaced()
    {
        File.WriteAllText(Path.Combine(_folder, "window"), "damaged");
        TheWindowIsRestoredWithinTheScreen(400, 60, 300, 500, 400, 60, 300, 500);
    }

    [Fact]
    public void AGameThatContinuesInTheWindowGetsItsOwnPlaceBack()
    {
        Open(static window => SDL_SetWindowSize(window, 300, 500));
        using var other = new GameDriver();
        using var window = new GameWindow(other.App, "Test", SKImage.Create(new(16, 16)), DrawingWay.Processor);
        var handle = SDL_GetWindows()![0];
        SDL_SetWindowFullscreen(handle, true);
        var platform = other.App.Platform with { SaveFolder = _folder };
        other.App.ReplaceWith(() =>
        {
            var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
            SDL_PushEvent(&quit);
            return new App(platform);
        });
        window.Run();
        int width, height;
        SDL_GetWindowSize(handle, &width, &height);
        Assert.Equal((300, 500, false), (width, height, SDL_GetWindowFlags(handle).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)));
    }

    void Open(WindowUse use)
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        using var game = new GameDriver(saveFolder: _folder);
        using var window = new GameWindow(game.App, "Test", SKImage.Create(new(16, 16)), DrawingWay.Processor);
        use(SDL_GetWindows()![0]);
    }

    delegate void WindowUse(SDL_Window* window);
}
