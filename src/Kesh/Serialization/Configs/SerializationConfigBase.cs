using Serialization.Binary;

namespace Serialization.Configs;

/// <summary>Where levels that are stored as bytes lie, and what reads and writes them.</summary>
public abstract class SerializationConfigBase
{
    public string AssetPath { get; init; } = "";
    public string PathToLevelTemplates { get; init; } = "";
    public string PathToLevelBinaries { get; init; } = "";

    /// <summary>A new one for each save and each load.</summary>
    public abstract LevelBinarySerializer CreateLevelBinarySerializer();
}
