namespace Engine.Text;

/// <summary>How the player's language is written. Fonts, lines and rows go by it.</summary>
public static class Writing
{
    const string Usual = "en";

    static readonly PerGame<Choice> Chosen = new();

    /// <summary>Raised when the game begins to speak another language, before it says anything in it.</summary>
    internal static event Action? Changed
    {
        add => Current.Changed += value;
        remove => Current.Changed -= value;
    }

    /// <summary>Its code of two letters. Texts that are set on another thread ask for it too.</summary>
    public static string Language
    {
        get => Chosen.Value?.Language ?? Usual;
        set
        {
            Current.Language = value;
            Current.Changed?.Invoke();
        }
    }

    /// <summary>Whether lines and rows begin on the right.</summary>
    public static bool IsRightToLeft => Language == "ar";

    static Choice Current => Chosen.Value ??= new();

    sealed class Choice
    {
        public string Language = Usual;
        public Action? Changed;
    }
}
