using Engine.Drawing;
using Engine.Interface;

namespace Kesh.Infrastructure.Tools;

public static class TutorialExtensions
{
    /// <summary>Sets the camera that draws the canvas.</summary>
    public static void FixTutorialFade(this Canvas canvas, Camera camera)
    {
        ArgumentNullException.ThrowIfNull(canvas);
        ArgumentNullException.ThrowIfNull(camera);
        canvas.Camera = camera;
    }
}
