using Serialization.Binary;
using Serialization.Configs;

namespace Infrastructure.Serialization;

/// <summary>The settings for levels in the binary format. The game itself stores its levels as JSON.</summary>
public sealed class SerializationConfig : SerializationConfigBase
{
    public override LevelBinarySerializer CreateLevelBinarySerializer() => new();
}
