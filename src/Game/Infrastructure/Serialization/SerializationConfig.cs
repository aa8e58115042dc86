using Serialization.Binary;
using Serialization.Configs;

namespace Infrastructure.Serialization;

/// <summary>The game's own settings for levels that are stored as bytes.</summary>
public sealed class SerializationConfig : SerializationConfigBase
{
    public override LevelBinarySerializer CreateLevelBinarySerializer() => new();
}
