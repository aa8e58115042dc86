using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Draws what the cameras see.</summary>
sealed class WorldPainter(World world)
{
    readonly World _world = world;

    public void Draw(SKCanvas canvas)
    {
    }
}
