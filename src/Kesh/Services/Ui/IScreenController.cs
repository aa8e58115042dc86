using Engine;

namespace Kesh.Services.Ui;

/// <summary>The component on the root of every screen and popup.</summary>
public interface IScreenController
{
    /// <summary>Raised once, when the screen is closed.</summary>
    event Action? OnClose;

    SceneObject SceneObject { get; }

    void Init();
    void DeInit();
}
