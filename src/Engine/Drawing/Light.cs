using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// The lighting of a mesh. Surfaces that face the camera keep their own colour; those that face sideways are lighter towards the
/// light and darker on the other side.
/// </summary>
/// <param name="From">
/// The direction towards the light in the picture, with y up. A longer vector increases the contrast between the sides.
/// </param>
/// <param name="Shade">How much darker surfaces are that face sideways.</param>
/// <param name="Shine">The brightness of the highlight, from 0 to 1.</param>
public sealed record Light(Vector2 From, float Shade, float Shine);
