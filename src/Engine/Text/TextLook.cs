namespace Engine.Text;

/// <summary>The colour and outline of letters, whatever their font. Texts of one kind can share a look.</summary>
public sealed record TextLook(Color Color)
{
    /// <summary>The colour of the line around each letter.</summary>
    public Color Outline { get; init; } = Color.Clear;

    /// <summary>The width of the outline, in canvas units, or in world units for a text in the world.</summary>
    public float OutlineWidth { get; init; }
}
