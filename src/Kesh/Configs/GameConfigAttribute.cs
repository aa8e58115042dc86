using System.Reflection;

namespace Kesh.Configs;

/// <summary>
/// Specifies the asset of a configuration class, for tools that find it by the class. The game itself loads it by its key.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class GameConfigAttribute : Attribute
{
    public required string ConfigName { get; init; }
    public string ConfigDir { get; init; } = "Configs";

    /// <summary>The feature by which tools can group configurations.</summary>
    public string Group { get; init; } = "";

    /// <summary>The asset's key in the catalogue.</summary>
    public string Path => $"{ConfigDir}/{ConfigName}.asset";

    /// <summary>The path of the asset's file in an editor's project.</summary>
    public string AssetDbPath => System.IO.Path.Combine("Assets", ConfigDir, $"{ConfigName}.asset");

    /// <summary>The key of the class's asset in the catalogue; empty for a class without the attribute.</summary>
    public static string GetPathFromAttribute<T>() => typeof(T).GetCustomAttribute<GameConfigAttribute>()?.Path ?? "";

    /// <summary>The path of the class's asset file in an editor's project; empty for a class without the attribute.</summary>
    public static string GetAssetPathFromAttribute<T>() => typeof(T).GetCustomAttribute<GameConfigAttribute>()?.AssetDbPath ?? "";
}
