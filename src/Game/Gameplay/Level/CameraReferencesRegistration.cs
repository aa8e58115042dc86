using DataStorage;
using Engine;
using Engine.Drawing;

namespace Gameplay.Monobehaviors;

/// <summary>Makes its camera the one that the game asks about the board.</summary>
public sealed class CameraReferencesRegistration(Camera camera) : Component
{
    protected override void OnCreated() => Data.Scene.MainCamera = camera;
}
