using System.Reflection;

namespace Kesh.Configs;

/// <summary>Names the asset of a configuration class.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class GameConfigAttribute : Attribute
{
    public required string ConfigName { get; init; }
    public string ConfigDir { get; init; } = "Configs";
    public string Group { get; init; } = "";

    /// <summary>The key in the catalogue.</summary>
    public string Path => $"{ConfigDir}/{ConfigName}.asset";

    /// <summary>The file in an author's project.</summary>
    public string AssetDbPath => System.IO.Path.Combine("Assets", ConfigDir, $"{ConfigName}.asset");

    /// <summary>Empty for a class without the attribute.</summary>
    public static string GetPathFromAttribute<T>() => typeof(T).GetCustomAttribute<GameConfigAttribute>()?.Path ?? "";

    /// <inheritdoc cref="GetPathFromAttribute{T}"/>
    public static string GetAssetPathFromAttribute<T>() => typeof(T).GetCustomAttribute<GameConfigAttribute>()?.AssetDbPath ?? "";
}
