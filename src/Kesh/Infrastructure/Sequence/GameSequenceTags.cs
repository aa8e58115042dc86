namespace Kesh.Infrastructure.Sequence;

/// <summary>Under which names the elements of a sequence leave things for each other.</summary>
public static class GameSequenceTags
{
    public const string GameplayController = "GameplayController";
    public const string LevelController = "LevelController";
    public const string LoseReason = "LoseReason";
}
