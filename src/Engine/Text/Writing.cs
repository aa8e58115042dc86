namespace Engine.Text;

/// <summary>How the player's language is written. Fonts, lines and rows go by it.</summary>
public static class Writing
{
    static readonly PerGame<string> Chosen = new();

    /// <summary>Its code of two letters.</summary>
    public static string Language
    {
        get => Chosen.Value ?? "en";
        set => Chosen.Value = value;
    }

    /// <summary>Then rows begin on the right too.</summary>
    public static bool IsRightToLeft => Language == "ar";
}
