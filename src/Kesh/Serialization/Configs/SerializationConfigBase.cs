namespace Serialization.Configs;

/// <summary>Where levels lie that are stored as bytes.</summary>
public abstract class SerializationConfigBase
{
    public string AssetPath { get; init; } = "";
    public string PathToLevelTemplates { get; init; } = "";
    public string PathToLevelBinaries { get; init; } = "";
}
