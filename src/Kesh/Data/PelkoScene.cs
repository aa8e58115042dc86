using Engine;
using Engine.Drawing;
using Engine.Interface;
using Kesh.Infrastructure.Tools;

namespace Kesh.Data;

/// <summary>The parts of the game scene that the shared services use.</summary>
public sealed class PelkoScene
{
    public Camera? MainCamera { get; set; }
    public Camera? UiCamera { get; set; }

    /// <summary>A canvas for objects with depth in the interface. This game has none.</summary>
    public Canvas? Ui3DCanvas { get; set; }

    /// <summary>Whether the game scene is initialised.</summary>
    public Observable<bool> SceneInit { get; } = new();

    /// <summary>The transforms to which flying rewards move, for games with energy or experience. This one has neither.</summary>
    public Dictionary<FlyTargetType, Transform> ResourceFlyTargets { get; } = [];
}

public enum FlyTargetType { Energy, Experience }
