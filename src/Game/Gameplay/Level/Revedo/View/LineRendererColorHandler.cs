using Engine;
using Engine.Drawing;

namespace Gameplay.Level.Revedo.View;

/// <summary>Sets the colour of an arrow that is drawn as a line.</summary>
public sealed class LineRendererColorHandler : Component
{
    public LineRenderer LineRenderer => field ??= Get<LineRenderer>()!;

    /// <summary>Gives the line the first of these colours; the others are ignored.</summary>
    public void Initialize(ReadOnlySpan<Color> colors) => LineRenderer.Color = colors[0];
}
