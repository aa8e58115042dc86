using DataStorage;
using Engine;

namespace Gameplay;

/// <summary>Reports that the game scene has been created.</summary>
public sealed class SceneLinks : Component
{
    protected override void OnCreated() => Data.Scene.SceneInit.Value = true;
}
