namespace Engine.Text;

/// <summary>The player's language and its writing direction. Fonts, line breaks and the order of rows depend on them.</summary>
public static class Writing
{
    const string DefaultLanguage = "en";

    static readonly PerGame<Choice> Chosen = new();

    /// <summary>Raised when the language has changed, before any text is shown in the new one.</summary>
    internal static event Action? Changed
    {
        add => Current.Changed += value;
        remove => Current.Changed -= value;
    }

    /// <summary>
    /// The two-letter code of the player's language. It can be read from other threads, which lay out texts too.
    /// </summary>
    public static string Language
    {
        get => Chosen.Value?.Language ?? DefaultLanguage;
        set
        {
            Current.Language = value;
            Current.Changed?.Invoke();
        }
    }

    /// <summary>Whether lines and rows start on the right.</summary>
    public static bool IsRightToLeft => Language == "ar";

    static Choice Current => Chosen.Value ??= new();

    sealed class Choice
    {
        public string Language = DefaultLanguage;
        public Action? Changed;
    }
}
