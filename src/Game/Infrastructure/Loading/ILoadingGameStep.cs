namespace Infrastructure.Loading;

/// <summary>A part of the game's start. Each waits for the one before.</summary>
public interface ILoadingGameStep
{
    Task Execute();
}
