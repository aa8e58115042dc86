using Engine;
using Engine.Drawing;

namespace Gameplay.Level.Revedo.View;

/// <summary>Gives an arrow its colour.</summary>
public sealed class LineRendererColorHandler : Component
{
    public LineRenderer LineRenderer => field ??= Get<LineRenderer>()!;

    /// <summary>Only the first colour counts.</summary>
    public void Initialize(ReadOnlySpan<Color> colors) => LineRenderer.StartColor = LineRenderer.EndColor = colors[0];
}
