using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// The lighting of a mesh. Surfaces that face the camera keep their own colour. The more a surface faces sideways, the darker it
/// is, but less so towards the light than on the other side.
/// </summary>
/// <param name="From">
/// The direction towards the light in the picture, with y up. A longer vector increases the contrast between the sides.
/// </param>
/// <param name="Shade">
/// The share of brightness that surfaces lose if they face sideways at a right angle to the light. Those towards the light lose
/// less, and the opposite ones more.
/// </param>
/// <param name="Shine">The brightness of the highlight, from 0 to 1.</param>
public sealed record Light(Vector2 From, float Shade, float Shine);
