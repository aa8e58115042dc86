using System.Diagnostics.CodeAnalysis;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Kesh.Data;
using Kesh.Infrastructure.Tools;

namespace DataStorage;

/// <summary>Gives access to the cameras and the canvas of the game scene, and to objects registered by their type.</summary>
public sealed class Scene
{
    readonly Dictionary<Type, object> _registeredReferences = [];

    public Camera? MainCamera
    {
        get => PelkoData.Scene.MainCamera;
        set => PelkoData.Scene.MainCamera = value;
    }

    /// <summary>A camera for the interface alone. The game itself has none.</summary>
    public Camera? UiCamera
    {
        get => PelkoData.Scene.UiCamera;
        set => PelkoData.Scene.UiCamera = value;
    }

    /// <summary>A canvas among the objects of the scene. The game itself has none.</summary>
    public Canvas? Ui3DCanvas
    {
        get => PelkoData.Scene.Ui3DCanvas;
        set => PelkoData.Scene.Ui3DCanvas = value;
    }

    public Observable<bool> SceneInit => PelkoData.Scene.SceneInit;

    /// <summary>The transforms to which flying rewards move, by the type of target. The game itself registers none.</summary>
    public Dictionary<FlyTargetType, Transform> ResourceFlyTargets => PelkoData.Scene.ResourceFlyTargets;

    /// <exception cref="ArgumentException">An object of this type is already registered. It stays registered.</exception>
    public void RegisterReference<T>(T reference) where T : notnull => _registeredReferences.Add(typeof(T), reference);

    /// <exception cref="KeyNotFoundException">No object of this type is registered.</exception>
    public T GetReference<T>() where T : notnull => (T)_registeredReferences[typeof(T)];

    public bool TryGetReference<T>([MaybeNullWhen(false)] out T reference) where T : notnull
    {
        var found = _registeredReferences.TryGetValue(typeof(T), out var registered);
        reference = found ? (T)registered! : default;
        return found;
    }

    public bool TryRemoveReference<T>() => _registeredReferences.Remove(typeof(T));

    public void ClearReferences() => _registeredReferences.Clear();
}
