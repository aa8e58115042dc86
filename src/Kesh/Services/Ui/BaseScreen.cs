using Engine;
using Engine.Interface;

namespace Kesh.Services.Ui;

/// <summary>A screen or popup. It lives from its <see cref="Init"/> to its <see cref="DeInit"/>, and is made anew each time.</summary>
public abstract class BaseScreen : UiComponent, IScreenController
{
    public event Action? OnClose;

    public SceneObject SceneObject => Object;

    public virtual void Init() { }

    /// <summary>Ends the buttons, and tells those who wait for the screen. An override calls this last.</summary>
    public virtual void DeInit()
    {
        foreach (var button in Object.FindAll<Button>(inactiveToo: true))
            button.ForgetListeners();
        OnClose?.Invoke();
        OnClose = null;
    }

    public void Close() => LocalServiceContainer.Get<UiService>()?.Hide(this);
}
