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

    /// <summary>The key under which tools look for the asset.</summary>
    public string Path => $"{ConfigDir}/{ConfigName}.asset";

    /// <summary>The path of the asset's file, for tools that store each asset in a file.</summary>
    public string AssetDbPath => System.IO.Path.Combine("Assets", ConfigDir, $"{ConfigName}.asset");

    /// <summary>Returns the <see cref="Path"/> of a class; empty if the class doesn't have the attribute.</summary>
    public static string GetPathFromAttribute<T>() => typeof(T).GetCustomAttribute<GameConfigAttribute>()?.Path ?? "";

    /// <summary>Returns the <see cref="AssetDbPath"/> of a class; empty if the class doesn't have the attribute.</summary>
    public static string GetAssetPathFromAttribute<T>() => typeof(T).GetCustomAttribute<GameConfigAttribute>()?.AssetDbPath ?? "";
}
