namespace Kesh.Infrastructure.Sequence;

/// <summary>
/// The keys of the values that every game's sequences have in their context. A game defines further keys in a class of its own with
/// the same name.
/// </summary>
public static class GameSequenceTags
{
    public const string GameplayController = "GameplayController";
    public const string LevelController = "LevelController";
    public const string LoseReason = "LoseReason";
}
