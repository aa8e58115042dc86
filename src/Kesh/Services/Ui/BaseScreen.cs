using Engine;
using Engine.Interface;

namespace Kesh.Services.Ui;

/// <summary>
/// The base class of screens and popups. Each instance is used only once, from <see cref="Init"/> to <see cref="DeInit"/>.
/// </summary>
public abstract class BaseScreen : UiComponent, IScreenController
{
    public event Action? OnClose;

    public SceneObject SceneObject => Object;

    public virtual void Init() { }

    /// <summary>
    /// Removes the listeners of all buttons, and raises <see cref="OnClose"/>. An override must call this last.
    /// </summary>
    public virtual void DeInit()
    {
        foreach (var button in Object.FindAll<Button>(inactiveToo: true))
            button.RemoveListeners();
        OnClose?.Invoke();
        OnClose = null;
    }

    public void Close() => LocalServiceContainer.Get<UiService>()?.Hide(this);
}
