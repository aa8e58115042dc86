namespace Engine.Text;

/// <summary>How letters are painted, whatever their font: texts of one kind can share it and change it together.</summary>
public sealed record TextLook(Color Color)
{
    /// <summary>The colour of the line around each letter.</summary>
    public Color Outline { get; init; } = Color.Clear;

    /// <summary>In canvas units, or in those of the world where the text stands there.</summary>
    public float OutlineWidth { get; init; }
}
