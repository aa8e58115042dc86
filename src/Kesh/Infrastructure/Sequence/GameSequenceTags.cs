namespace Kesh.Infrastructure.Sequence;

/// <summary>The names under which the elements of a sequence leave things for each other in its context.</summary>
public static class GameSequenceTags
{
    public const string GameplayController = "GameplayController";
    public const string LevelController = "LevelController";
    public const string LoseReason = "LoseReason";
}
