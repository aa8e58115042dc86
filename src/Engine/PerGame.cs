namespace Engine;

/// <summary>
/// Holds a value in a static field for the running game only. When another game starts in
/// the same process, the value is null again.
/// </summary>
public sealed class PerGame<T> where T : class
{
    App? _game;

    public T? Value
    {
        get => _game == App.Running ? field : null;
        set => (_game, field) = (App.Running, value);
    }
}
