using Engine.Assets;
using Engine.Drawing;
using Engine.Interface;
using Engine.Saving;
using Engine.Tasks;
using Engine.Tweens;
using Engine.Windowing;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The running game. There is one at a time; a window or a test runs its frames, all of them on the thread that created it.
/// </summary>
public sealed class App : IDisposable
{
    readonly SynchronizationContext? _contextBefore = SynchronizationContext.Current;
    readonly ISaveFolder _saveFolder;
    readonly List<KeyValueStore> _stores = [];
    readonly WorldPainter _worldPainter;
    readonly InterfacePainter _interfacePainter;
    Func<App>? _next;
    bool _couldSave = true;

    /// <summary>Initialises Skia, which otherwise doesn't use the newer instructions of the processor.</summary>
    static App() => SKGraphics.Init();

    public App(Platform platform, int width = 540, int height = 960)
    {
        if (Running != null)
            throw new InvalidOperationException("A game is running already");
        // These come first, as they can throw, and then no game may count as running.
        _saveFolder = platform.OpenSaveFolder(platform.SaveFolder);
        Store = OpenStore(KeyValueStore.ProgressName);
        Running = this;
        Platform = platform;
        Content = new(platform.ContentFolder);
        Pointer = new(Canvases);
        _worldPainter = new(World);
        _interfacePainter = new(Canvases);
        Time.Reset();
        Display.Reset(width, height);
        Quality.Level = Quality.Full;
        SynchronizationContext.SetSynchronizationContext(Tasks);
        Redrawing.Request();
    }

    /// <summary>Raised when the player closes the window. A handler that returns false keeps it open.</summary>
    public event Func<bool>? WantsToQuit;

    /// <summary>Raised when the player's progress can't be saved any more.</summary>
    public event Action? SavingFailed;

    /// <summary>Raised with a text to copy to the clipboard.</summary>
    public event Action<string>? Copied;

    /// <summary>Raised with the width and height that the window should have, in pixels of a display without scaling.</summary>
    public event Action<int, int>? SizeWanted;

    /// <summary>Raised with an address to open in the player's browser or mail program.</summary>
    public event Action<Uri>? PageOpened;

    public static App Current => Running ?? throw new InvalidOperationException("No game is running");

    internal static App? Running { get; private set; }

    public Platform Platform { get; }
    public Catalogue Catalogue { get; } = new();
    public ContentFolder Content { get; }
    public KeyValueStore Store { get; }
    public World World { get; } = new();
    public FrameTasks Tasks { get; } = new();
    public Tweener Tweens { get; } = new();
    public InputRecord Input { get; } = new();
    public PointerCalls Pointer { get; }
    public Haptics Haptics { get; } = new();

    /// <summary>Whether the window has the focus.</summary>
    public bool IsFocused { get; private set; } = true;

    /// <summary>The error that ends the game, or null.</summary>
    public Exception? Failure { get; private set; }

    /// <inheritdoc cref="InterfacePainter.Backdrop"/>
    public SceneObject? Backdrop => _interfacePainter.Backdrop;

    /// <summary>Whether any store is being written to the disk.</summary>
    public bool IsSaving => _stores.Exists(static store => !store.Saved.IsCompleted);

    /// <inheritdoc cref="KeyValueStore.Failure"/>
    public SaveError? SaveFailure => _stores.Find(static store => store is { IsCache: false, Failure: not null })?.Failure;

    internal CanvasStack Canvases { get; } = new();

    /// <summary>The device's date and time where the player is: what a calendar or a clock shows.</summary>
    public static DateTime Now => Current.Platform.Clock.GetLocalNow().DateTime;

    /// <summary>The device's date and time in UTC, for measuring how much time has passed or is left.</summary>
    public static DateTime UtcNow => Current.Platform.Clock.GetUtcNow().UtcDateTime;

    /// <summary>Runs one frame. The game relies on the order of these calls.</summary>
    public void Step(float seconds)
    {
        Time.Advance(seconds);
        Input.BeginFrame();
        World.Lines.BeginFrame();
        Pointer.Run(Input);
        World.StartNew();
        World.CallFrame();
        Tweens.Run();
        Tasks.Run();
        World.StartNew(); // starts what these calls have created, before its first late call
        World.CallLateFrame();
        Layout.Settle();
        Redrawing.Settle(World);
        Input.EndFrame();
        Platform.Loudspeaker?.Run();
        _stores.ForEach(static store => store.SaveWhenDue());
        RaiseSavingFailed();
    }

    /// <summary>The parts of the window that have to be drawn again, in pixels.</summary>
    public IReadOnlyList<SKRectI> DirtyParts => Redrawing.FindParts(World);

    /// <summary>Draws the frame and returns true if anything visible has changed.</summary>
    public bool Draw(SKCanvas canvas)
    {
        if (!Redrawing.IsDue)
            return false;
        Redrawing.MarkDrawn(); // comes first, as painters may request another picture
        _worldPainter.Draw(canvas, isHidden: _interfacePainter.HidesWorld());
        _interfacePainter.Draw(canvas);
        return true;
    }

    /// <summary>
    /// Replaces the current scene by an instance of a template. This happens in the task step of the next frame, never inside a
    /// call of an object that belongs to the old scene.
    /// </summary>
    public async Task LoadScene(string key)
    {
        await Wait.Frame();
        World.Replace(Catalogue.Build(key));
    }

    /// <summary>
    /// Opens a store with a file of its own, for values that are saved and lost independently
    /// of the others. Open each store only once.
    /// </summary>
    /// <param name="isCache">Whether the game can get the values again, so that players needn't know if they are lost.</param>
    public KeyValueStore OpenStore(string name, bool isCache = false)
    {
        var store = new KeyValueStore(_saveFolder, name) { IsCache = isCache };
        _stores.Add(store);
        return store;
    }

    /// <summary>Copies a text to the clipboard.</summary>
    public void Copy(string text) => Copied?.Invoke(text);

    /// <summary>Asks for a window of at least this size, as far as the screen has room.</summary>
    public void WantSize(int width, int height) => SizeWanted?.Invoke(width, height);

    /// <summary>Opens a page in the player's browser, or a new message for "mailto:". Only logs any other address.</summary>
    public void OpenPage(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "https" or "http" or "mailto")
            PageOpened?.Invoke(page);
        else
            Log.Error($"This isn't the address of a page: {address}");
    }

    /// <summary>
    /// Ends the game, because something that it needs is missing or wrong. The first reason is kept in <see cref="Failure"/>.
    /// </summary>
    public void Fail(Exception reason) => Failure ??= reason;

    /// <summary>
    /// Whether all handlers of <see cref="WantsToQuit"/> let the game end. One that throws doesn't keep it running.
    /// </summary>
    public bool MayQuit()
    {
        foreach (var handler in Delegate.EnumerateInvocationList(WantsToQuit))
        {
            try
            {
                if (!handler())
                    return false;
            }
            catch (Exception error)
            {
                Log.Error(error, $"A handler of {nameof(WantsToQuit)}");
            }
        }
        return true;
    }

    /// <summary>Ends this game after the frame and continues with another one.</summary>
    /// <param name="next">Makes the other game, once this one has saved everything and closed its files.</param>
    public void ReplaceWith(Func<App> next) => _next ??= next;

    /// <summary>
    /// Returns the game that runs the next frame. If <see cref="ReplaceWith"/> was called, this game is disposed of, and the other one
    /// is created and returned. Call it after each frame.
    /// </summary>
    public App Next()
    {
        if (_next == null)
            return this;
        Dispose();
        return _next();
    }

    /// <summary>Sets the size of the window's content, in pixels.</summary>
    public void Resize(int width, int height) => Display.Resize(width, height);

    /// <summary>Pauses the game when the window is minimised, and resumes it when the window is restored.</summary>
    public void SetPaused(bool paused)
    {
        if (paused)
            Input.LetGo();
        World.ApplicationPaused(paused);
        Platform.Loudspeaker?.SetPaused(paused);
        Save();
    }

    /// <summary>Notifies the game that the window has gained or lost the focus.</summary>
    public void SetFocused(bool focused)
    {
        IsFocused = focused;
        World.ApplicationFocused(focused);
        Save();
    }

    /// <summary>Starts writing all that has changed.</summary>
    public void Save() => _stores.ForEach(static store => store.Save());

    /// <summary>Waits until all writes that have begun have ended or failed.</summary>
    public void FinishSaving() => _stores.ForEach(static store => store.Saved.Wait());

    /// <inheritdoc cref="KeyValueStore.TakeErrors"/>
    public IEnumerable<SaveError> TakeSaveErrors() => _stores.Where(static store => !store.IsCache).SelectMany(static store => store.TakeErrors());

    /// <summary>Ends the game; does nothing if it has ended already.</summary>
    public void Dispose()
    {
        if (Running != this)
            return;
        foreach (var root in World.Roots.ToArray())
            root.Destroy();
        _stores.ForEach(static store => store.Dispose());
        _saveFolder.Dispose();
        _worldPainter.Dispose();
        SynchronizationContext.SetSynchronizationContext(_contextBefore);
        Log.Lowest = LogLevel.Information; // a game sets its own filter, which isn't meant for the next one
        Running = null;
    }

    void RaiseSavingFailed()
    {
        var canSave = SaveFailure == null;
        if (_couldSave && !canSave)
            SavingFailed?.Invoke();
        _couldSave = canSave;
    }
}
