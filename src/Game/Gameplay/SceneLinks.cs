using DataStorage;
using Engine;

namespace Gameplay;

/// <summary>Tells that the game scene is there.</summary>
public sealed class SceneLinks : Component
{
    protected override void OnCreated() => Data.Scene.SceneInit.Value = true;
}
