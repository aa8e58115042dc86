namespace Infrastructure.Loading;

/// <summary>A step of the game's start. Steps run one after another.</summary>
public interface ILoadingGameStep
{
    Task Execute();
}
