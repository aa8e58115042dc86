namespace Kesh.Infrastructure.Sequence;

/// <summary>The keys of the values that the elements of a sequence share in its context.</summary>
public static class GameSequenceTags
{
    public const string GameplayController = "GameplayController";
    public const string LevelController = "LevelController";
    public const string LoseReason = "LoseReason";
}
