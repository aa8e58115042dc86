using Engine.Windowing;

namespace Engine.Interface;

/// <summary>Finds out what the player points at and tells it.</summary>
public sealed class PointerCalls(World world)
{
    readonly World _world = world;

    internal void Run(InputRecord input)
    {
    }
}
