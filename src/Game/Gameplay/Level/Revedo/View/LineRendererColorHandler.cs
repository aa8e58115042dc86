using Engine;
using Engine.Drawing;

namespace Gameplay.Level.Revedo.View;

/// <summary>Gives an arrow its colour: the line, and the head in front of it.</summary>
public sealed class LineRendererColorHandler : Component
{
    public required SpriteRenderer HeadSprite { get; init; }

    public LineRenderer LineRenderer => field ??= Get<LineRenderer>()!;

    /// <summary>Only the first colour counts.</summary>
    public void Initialize(ReadOnlySpan<Color> colors) =>
        LineRenderer.StartColor = LineRenderer.EndColor = HeadSprite.Color = colors[0];
}
