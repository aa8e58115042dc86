using Serialization.Binary;

namespace Serialization.Configs;

/// <summary>
/// The paths of levels that are stored as binary data, and their serializer. It is meant for level tools: the game's own levels
/// are JSON texts.
/// </summary>
public abstract class SerializationConfigBase
{
    public string AssetPath { get; init; } = "";
    public string PathToLevelTemplates { get; init; } = "";
    public string PathToLevelBinaries { get; init; } = "";

    /// <summary>Creates a serializer for a single save or load.</summary>
    public abstract LevelBinarySerializer CreateLevelBinarySerializer();
}
