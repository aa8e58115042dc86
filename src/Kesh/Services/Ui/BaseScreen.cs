using Engine;
using Engine.Interface;

namespace Kesh.Services.Ui;

/// <summary>A screen or popup. It lives from its <see cref="Init"/> to its <see cref="DeInit"/>, and is made anew each time.</summary>
public abstract class BaseScreen : UiComponent, IScreenController
{
    public event Action? OnClose;

    public SceneObject SceneObject => Object;

    public abstract void Init();

    /// <summary>Who overrides it ends with this: it tells those who wait for the screen.</summary>
    public virtual void DeInit()
    {
        OnClose?.Invoke();
        OnClose = null;
    }

    public void Close() => LocalServiceContainer.Get<UiService>()?.Hide(this);
}
