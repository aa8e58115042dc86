using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// Falls on a mesh from a side of the picture, y up. What looks at the camera keeps its own colour; what turns away from it is
/// lighter towards the light and darker on the other side.
/// </summary>
/// <param name="From">Longer ones make more of the sides.</param>
/// <param name="Shade">How much darker it gets towards the edges.</param>
/// <param name="Shine">How white the brightest spot is.</param>
public sealed record Light(Vector2 From, float Shade, float Shine);
