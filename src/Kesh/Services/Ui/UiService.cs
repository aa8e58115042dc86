using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Engine.Tasks;
using Kesh.Data;

namespace Kesh.Services.Ui;

/// <summary>
/// Shows screens and popups by their keys, the newest on top, and raises events for all changes. Screens are created
/// synchronously, so that a popup exists before the player can press its button again.
/// </summary>
public sealed class UiService : IService
{
    readonly Dictionary<string, IScreenController> _shownScreens = [];
    readonly Dictionary<string, Completion<IScreenController>> _screensInCreation = [];
    readonly List<string> _screensStack = [];
    readonly List<IScreenController> _shownWorldUi = [];

    public UiService()
    {
        var templates = PelkoData.Configs.Ui;
        Canvas = templates.CanvasAssetReference.Instantiate()!;
        Canvas.Camera = templates.UseSeparateCanvasCamera ? templates.CameraAssetReference.Instantiate() : Camera.Main;
    }

    /// <summary>Raised with the key of the new top screen, or with null if there is none.</summary>
    public event Action<string?>? TopScreenChangedEvent;

    public event Action<string>? ScreenShownEvent;
    public event Action<string>? ScreenHiddenEvent;

    /// <summary>The parent of all screens. Disabling its input keeps the pointer from all of them.</summary>
    public Canvas Canvas { get; }

    public RectTransform RootTransform => Canvas.Rect;
    public Camera? UiCamera => Canvas.Camera;

    /// <summary>The key of the top screen; empty if there is none.</summary>
    public string TopPanelName => _screensStack.Count > 0 ? _screensStack[^1] : "";

    /// <summary>Forgets all screens. They are destroyed with their scene.</summary>
    public void DeInit() => _shownScreens.Clear();

    /// <summary>Shows the screen with this key, or brings it to the front if it is already shown.</summary>
    public async Task<T> Show<T>(string screenName) where T : class, IScreenController
    {
        if (_shownScreens.TryGetValue(screenName, out var shown))
        {
            var screen = (T)shown;
            BringToFront(screenName, screen);
            return screen;
        }
        // A screen may request itself again while it is being created.
        if (_screensInCreation.TryGetValue(screenName, out var creation))
            return (T)await creation.Task;

        _screensInCreation[screenName] = creation = new();
        try
        {
            var screen = Open<T>(screenName);
            creation.SetResult(screen);
            return screen;
        }
        catch (Exception error)
        {
            creation.SetException(error);
            throw;
        }
        finally
        {
            _screensInCreation.Remove(screenName);
        }
    }

    public void Show(string screenName) => Show<IScreenController>(screenName).Forget();

    public void Hide(IScreenController screen)
    {
        foreach (var (name, shown) in _shownScreens)
        {
            if (shown != screen)
                continue;
            Hide(name);
            return;
        }
        if (_screensInCreation.Count > 0)
            HideSoon(screen).Forget();
    }

    public void Hide(string screenName)
    {
        if (!_shownScreens.Remove(screenName, out var screen))
            return;
        var wasTop = TopPanelName == screenName;
        _screensStack.Remove(screenName);
        if (wasTop)
            TopScreenChangedEvent?.Invoke(_screensStack.LastOrDefault());
        ScreenHiddenEvent?.Invoke(screenName);
        End(screen);
    }

    /// <summary>Hides all screens in front of this one, from the top down.</summary>
    public void HideOver(string screenName)
    {
        if (!IsShown(screenName))
            return;
        string[] over = [.. _screensStack.Skip(_screensStack.IndexOf(screenName) + 1).Reverse()];
        foreach (var name in over)
            Hide(name);
    }

    public bool IsShown(string screenName) => _shownScreens.ContainsKey(screenName);

    /// <summary>Returns whether a shown screen contains a component of this type. Screens that are fading out don't count.</summary>
    public bool IsShown<T>() where T : class => _shownScreens.Values.Any(static screen => screen.SceneObject.Find<T>() != null);

    public T? TryGet<T>(string screenName) where T : class, IScreenController => (T?)_shownScreens.GetValueOrDefault(screenName);

    /// <summary>Creates a part of a screen. The service keeps no reference to it.</summary>
    public async Task<T> CreateSubpanel<T>(string subpanelName, SceneObject parent) where T : class, ISubpanelController
    {
        var subpanel = App.Current.Catalogue.Make<T>(subpanelName, parent);
        subpanel.Init();
        return subpanel;
    }

    /// <summary>
    /// Calls the part's <see cref="ISubpanelController.DeInit"/>, which has to destroy its object unless that stays until the whole
    /// screen is destroyed.
    /// </summary>
    public void DestroySubpanel(ISubpanelController subpanel) => subpanel.DeInit();

    /// <summary>
    /// Creates a panel behind all screens that stays in front of a place in the scene, such as a label beside an object of the board.
    /// </summary>
    public T ShowWorld<T>(string screenName, SceneObject parent, Vector3 localPosition) where T : class, IScreenController
    {
        var panel = App.Current.Catalogue.Make<T>(screenName, Canvas.Object);
        parent.Add(new PanelInFront(panel.SceneObject, localPosition));
        panel.Init();
        _shownWorldUi.Add(panel);
        return panel;
    }

    public void DeInitWorldPanel(IScreenController? screen)
    {
        if (screen == null)
            return;
        if (!_shownWorldUi.Remove(screen))
            Log.Error("Trying to deinit panel that was not shown");
        End(screen);
    }

    /// <summary>Deactivates all panels in the scene.</summary>
    public void HideWorldUiScreen() => _shownWorldUi.ForEach(static panel => panel.SceneObject.Active = false);

    /// <summary>Ends all panels in the scene.</summary>
    public void DestroyWorldUiScreen() => EndAll(_shownWorldUi);

    /// <summary>Deactivates all screens. They still count as shown.</summary>
    public void HideAllScreens()
    {
        foreach (var screen in _shownScreens.Values)
            screen.SceneObject.Active = false;
    }

    public void DestroyAllScreens()
    {
        _screensStack.Clear();
        List<IScreenController> screens = [.. _shownScreens.Values];
        _shownScreens.Clear();
        EndAll(screens);
    }

    /// <summary>
    /// Hides a screen that closes itself while it is being created. It counts as shown only after that, so this waits for the
    /// next frame.
    /// </summary>
    async Task HideSoon(IScreenController screen)
    {
        await Wait.Frame();
        Hide(screen);
    }

    T Open<T>(string screenName) where T : class, IScreenController
    {
        var screen = App.Current.Catalogue.Make<T>(screenName, Canvas.Object);
        try
        {
            if (screen.SceneObject.Get<IWindowAnimator>() is { } animator)
                animator.Show(screen.Init);
            else
                screen.Init();
        }
        catch
        {
            // The screen isn't registered yet, so nothing could close it later.
            screen.SceneObject.Destroy();
            throw;
        }
        _screensStack.Add(screenName);
        _shownScreens.Add(screenName, screen);
        ScreenShownEvent?.Invoke(screenName);
        TopScreenChangedEvent?.Invoke(screenName);
        return screen;
    }

    void BringToFront(string screenName, IScreenController screen)
    {
        if (TopPanelName == screenName)
            return;
        _screensStack.Remove(screenName);
        _screensStack.Add(screenName);
        screen.SceneObject.MoveToFront();
        screen.SceneObject.Get<IWindowAnimator>()?.Show(static () => { });
        TopScreenChangedEvent?.Invoke(screenName);
    }

    /// <summary>Ends all screens of the list. The list is emptied first, as listeners may show new screens meanwhile.</summary>
    static void EndAll(List<IScreenController> screens)
    {
        IScreenController[] all = [.. screens];
        screens.Clear();
        foreach (var screen in all)
            End(screen);
    }

    static void End(IScreenController screen)
    {
        var root = screen.SceneObject;
        try
        {
            screen.DeInit();
        }
        finally
        {
            // The screen must disappear even if its own cleanup fails.
            if (root.Get<IWindowAnimator>() is { } animator)
                animator.Hide(() => App.Current.Catalogue.Release(root));
            else
                App.Current.Catalogue.Release(root);
        }
    }
}
