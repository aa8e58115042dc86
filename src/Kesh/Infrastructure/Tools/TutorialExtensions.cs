using Engine.Drawing;
using Engine.Interface;

namespace Kesh.Infrastructure.Tools;

public static class TutorialExtensions
{
    /// <summary>Sets the canvas's camera. This has no visible effect, as every canvas is drawn over the window.</summary>
    public static void FixTutorialFade(this Canvas canvas, Camera camera)
    {
        ArgumentNullException.ThrowIfNull(canvas);
        ArgumentNullException.ThrowIfNull(camera);
        canvas.Camera = camera;
    }
}
