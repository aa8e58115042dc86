namespace Engine.Tweens;

/// <summary>Moves all running tweens on, once a frame.</summary>
public sealed class Tweener
{
    internal void Run()
    {
    }
}
