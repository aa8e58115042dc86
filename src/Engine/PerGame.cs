namespace Engine;

/// <summary>What a static field holds for the running game: the next game in this process begins without it.</summary>
public sealed class PerGame<T> where T : class
{
    App? _game;

    public T? Value
    {
        get => _game == App.Running ? field : null;
        set => (_game, field) = (App.Running, value);
    }
}
