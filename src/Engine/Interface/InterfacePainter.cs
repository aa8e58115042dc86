using SkiaSharp;

namespace Engine.Interface;

/// <summary>Draws all canvases of the interface over the world.</summary>
sealed class InterfacePainter(World world)
{
    readonly World _world = world;

    public void Draw(SKCanvas canvas)
    {
    }
}
