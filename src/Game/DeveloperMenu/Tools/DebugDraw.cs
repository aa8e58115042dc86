using System.Numerics;
using Engine;

namespace Kesh.Services.DebugTools;

/// <summary>
/// Draws outlines flat on the board for one frame, if the developers' menu is enabled. Meant for calls that are added while
/// debugging.
/// </summary>
public static class DebugDraw
{
    const int CircleParts = 32;

    public static void DrawCircle(Vector3 position, float radius, Color color)
    {
        if (radius <= 0)
            return;
        var from = position + new Vector3(radius, 0, 0);
        for (var i = 1; i <= CircleParts; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / CircleParts);
            var to = position + new Vector3(radius * cos, 0, radius * sin);
            DrawLine(from, to, color);
            from = to;
        }
    }

    /// <param name="size">The extent along x and z.</param>
    public static void DrawRect(Vector3 position, Vector2 size, Color color)
    {
        var (right, far) = (new Vector3(size.X / 2, 0, 0), new Vector3(0, 0, size.Y / 2));
        ReadOnlySpan<Vector3> corners = [position - right - far, position + right - far, position + right + far, position - right + far];
        for (var i = 0; i < corners.Length; i++)
            DrawLine(corners[i], corners[(i + 1) % corners.Length], color);
    }

    static void DrawLine(Vector3 from, Vector3 to, Color color)
    {
        if (App.Current.Platform.IsForDevelopers)
            App.Current.World.Lines.Add(from, to, color);
    }
}
