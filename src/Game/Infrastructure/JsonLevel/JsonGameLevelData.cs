using Engine;

namespace Infrastructure.JsonLevel;

/// <summary>Holds the text of a level's file.</summary>
public sealed class JsonGameLevelData : Component
{
    public string jsonString { get; init; } = "";
}
