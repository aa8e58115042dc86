using Engine.Drawing;
using Engine.Interface;

namespace Kesh.Infrastructure.Tools;

public static class TutorialExtensions
{
    /// <summary>Gives the canvas another camera, whatever it is drawn in front of.</summary>
    public static void FixTutorialFade(this Canvas canvas, Camera camera)
    {
        ArgumentNullException.ThrowIfNull(canvas);
        ArgumentNullException.ThrowIfNull(camera);
        canvas.Camera = camera;
    }
}
