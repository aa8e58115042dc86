using Engine;
using Gameplay.Level.Revedo.View;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>Returns all pooled objects in the scene to the pool.</summary>
public sealed class ReturnToPoolElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var level = ServiceLocator.BrannockGameLevel;
        if (level.IsGone())
            return;
        foreach (var item in level.Object.Root.FindAll<IPoolItem>())
            ServiceLocator.Pool.ReturnToPool(item);
    }
}

/// <summary>Interrupts the arrows that are still moving.</summary>
public sealed class ResetMovingPoolElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var level = ServiceLocator.BrannockGameLevel;
        if (level.IsGone())
            return;
        foreach (var item in level.Object.FindAll<IMovingPoolItem>())
            item.Interrupt();
    }
}

/// <summary>Adds an object from the pool to the scene. The game doesn't use it yet.</summary>
public sealed class SpawnPoolElement(string poolItemAddress, SceneObject parent) : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context) =>
        await ServiceLocator.Pool.SpawnObject(poolItemAddress, parent);
}
