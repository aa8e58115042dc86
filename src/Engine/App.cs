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
/// The running game: one at a time. A window or a test drives it frame by frame; whoever makes it owns the thread that
/// the whole game runs on.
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

    /// <summary>Without this Skia draws as if every processor were twenty years old.</summary>
    static App() => SKGraphics.Init();

    public App(Platform platform, int width = 540, int height = 960)
    {
        if (Running != null)
            throw new InvalidOperationException("A game is running already");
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

    /// <summary>Asked before the game ends, in order; false keeps it running.</summary>
    public event Func<bool>? WantsToQuit;

    /// <summary>Raised when the disk begins to refuse the player's progress.</summary>
    public event Action? SavingFailed;

    /// <summary>Raised with a text that the player takes along to other programs.</summary>
    public event Action<string>? Copied;

    /// <summary>Raised with a width and a height that the window should have, in pixels of a usual display.</summary>
    public event Action<int, int>? SizeWanted;

    /// <summary>Raised with an address that the player's own programs are to show.</summary>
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

    /// <summary>Whether the player looks at this window, as far as the desktop knows.</summary>
    public bool IsFocused { get; private set; } = true;

    /// <summary>Why the game can't go on.</summary>
    public Exception? Failure { get; private set; }

    /// <inheritdoc cref="InterfacePainter.Backdrop"/>
    public SceneObject? Backdrop => _interfacePainter.Backdrop;

    /// <summary>Whether something is on its way to the disk.</summary>
    public bool IsSaving => _stores.Exists(static store => !store.Saved.IsCompleted);

    /// <inheritdoc cref="KeyValueStore.Failure"/>
    public SaveError? SaveFailure => _stores.Find(static store => store.Failure != null)?.Failure;

    internal CanvasStack Canvases { get; } = new();

    /// <summary>The device's date and time where the player is: what a calendar or a clock shows.</summary>
    public static DateTime Now => Current.Platform.Clock.GetLocalNow().DateTime;

    /// <summary>The device's date and time in universal time, by which one counts what has passed or is left.</summary>
    public static DateTime UtcNow => Current.Platform.Clock.GetUtcNow().UtcDateTime;

    /// <summary>One frame. The order of these lines is part of the rules that the game relies on.</summary>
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
        World.StartNew();
        World.CallLateFrame();
        Layout.Settle();
        Input.EndFrame();
        Platform.Loudspeaker?.Run();
        _stores.ForEach(static store => store.SaveWhenDue());
        TellFailedSaving();
    }

    /// <summary>The part of the window that has to be drawn again, in pixels; the whole window unless only single objects have moved.</summary>
    public SKRectI DirtyRect
    {
        get
        {
            var window = SKRectI.Create(Display.Width, Display.Height);
            return Redrawing.MovedAlone is { } moved && !_worldPainter.HasPictures ? DirtyArea.Of(moved, window) : window;
        }
    }

    /// <summary>Draws the frame if anything that can be seen has changed; tells whether it did.</summary>
    public bool Draw(SKCanvas canvas)
    {
        if (!Redrawing.IsDue)
            return false;
        Redrawing.Done();
        _worldPainter.Draw(canvas, isHidden: _interfacePainter.HidesWorld());
        _interfacePainter.Draw(canvas);
        return true;
    }

    /// <summary>
    /// Puts a scene, a template of the catalogue, in the place of the current one. That happens in the next task step: never
    /// inside a call of an object that goes with the old scene.
    /// </summary>
    public async Task LoadScene(string key)
    {
        await Wait.Frame();
        World.Replace(Catalogue.Build(key));
    }

    /// <summary>Values in a file of their own, for what isn't to be saved and lost together with the rest. Its owner opens it once.</summary>
    public KeyValueStore OpenStore(string name)
    {
        var store = new KeyValueStore(_saveFolder, name);
        _stores.Add(store);
        return store;
    }

    public void Copy(string text) => Copied?.Invoke(text);

    /// <summary>Asks for a window that is at least so large, as far as the screen has room.</summary>
    public void WantSize(int width, int height) => SizeWanted?.Invoke(width, height);

    /// <summary>Shows a page in the player's browser, or begins a letter for "mailto:". Whatever is no such address does nothing.</summary>
    public void OpenPage(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "https" or "http" or "mailto")
            PageOpened?.Invoke(page);
    }

    /// <summary>Ends the game: something is missing or wrong without which there is none. The window's owner hears why.</summary>
    public void Fail(Exception reason) => Failure ??= reason;

    /// <summary>Whether everybody who is asked lets the game end. A question that fails doesn't keep the player in.</summary>
    public bool MayQuit()
    {
        foreach (var question in Delegate.EnumerateInvocationList(WantsToQuit))
        {
            try
            {
                if (!question())
                    return false;
            }
            catch (Exception error)
            {
                Log.Error(error, "A question before quitting");
            }
        }
        return true;
    }

    /// <summary>Ends this game after the frame and continues with another one.</summary>
    /// <param name="next">Makes the other game, once this one has saved everything and closed its files.</param>
    public void ReplaceWith(Func<App> next) => _next ??= next;

    /// <summary>Returns the game that the next frame belongs to: this one, or its successor, which takes over here. Call it after each frame.</summary>
    public App Next()
    {
        if (_next == null)
            return this;
        Dispose();
        return _next();
    }

    /// <summary>The window's inside has this size now, in pixels.</summary>
    public void Resize(int width, int height) => Display.Resize(width, height);

    /// <summary>The window was minimised, or is back.</summary>
    public void SetPaused(bool paused)
    {
        World.ApplicationPaused(paused);
        Platform.Loudspeaker?.SetPaused(paused);
        Save();
    }

    /// <summary>The window lost or won the player's attention.</summary>
    public void SetFocused(bool focused)
    {
        IsFocused = focused;
        World.ApplicationFocused(focused);
        Save();
    }

    /// <summary>Starts writing all that has changed.</summary>
    public void Save() => _stores.ForEach(static store => store.Save());

    /// <summary>Returns when the disk has taken, or refused, all that is on its way.</summary>
    public void FinishSaving() => _stores.ForEach(static store => store.Saved.Wait());

    /// <inheritdoc cref="KeyValueStore.TakeErrors"/>
    public IEnumerable<SaveError> TakeSaveErrors() => _stores.SelectMany(static store => store.TakeErrors());

    /// <summary>Does nothing for one that has ended already.</summary>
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
        Log.Lowest = LogLevel.Information;
        Running = null;
    }

    void TellFailedSaving()
    {
        var canSave = SaveFailure == null;
        if (_couldSave && !canSave)
            SavingFailed?.Invoke();
        _couldSave = canSave;
    }
}
