using DataStorage;
using Engine;
using Engine.Drawing;

namespace Gameplay.Monobehaviors;

/// <summary>Registers its camera as the main camera of the scene.</summary>
public sealed class CameraReferencesRegistration(Camera camera) : Component
{
    protected override void OnCreated() => Data.Scene.MainCamera = camera;
}
