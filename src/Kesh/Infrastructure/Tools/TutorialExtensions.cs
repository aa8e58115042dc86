using Engine.Drawing;
using Engine.Interface;

namespace Kesh.Infrastructure.Tools;

public static class TutorialExtensions
{
    /// <summary>Sets the camera of a tutorial's canvas, which darkens the rest of the screen.</summary>
    public static void FixTutorialFade(this Canvas canvas, Camera camera)
    {
        ArgumentNullException.ThrowIfNull(canvas);
        ArgumentNullException.ThrowIfNull(camera);
        canvas.Camera = camera;
    }
}
