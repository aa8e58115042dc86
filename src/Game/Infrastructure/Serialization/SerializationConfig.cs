using Serialization.Binary;
using Serialization.Configs;

namespace Infrastructure.Serialization;

/// <summary>The game's settings for levels in the binary format.</summary>
public sealed class SerializationConfig : SerializationConfigBase
{
    public override LevelBinarySerializer CreateLevelBinarySerializer() => new();
}
