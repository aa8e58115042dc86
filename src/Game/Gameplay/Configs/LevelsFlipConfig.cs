using Engine;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The levels of the golden pool that must not be mirrored. Other levels never are.</summary>
public sealed class LevelsFlipConfig : ConfigWithJson<LevelsFlipData>
{
    /// <summary>The entries by the level's name, cached at the first use. A later configuration doesn't change them.</summary>
    Dictionary<string, LevelFlipInfo>? _levelFlipInfos;

    /// <summary>Returns whether the level can be mirrored in these directions; false for one without a name.</summary>
    public bool IsFlipAvailableFor(string? levelName, bool flipHorizontal, bool flipVertical)
    {
        if (string.IsNullOrEmpty(levelName))
            return false;
        _levelFlipInfos ??= ByLevel();
        return !_levelFlipInfos.TryGetValue(levelName, out var info)
            || !(flipHorizontal && info.IsHFlipDisabled) && !(flipVertical && info.IsVFlipDisabled);
    }

    Dictionary<string, LevelFlipInfo> ByLevel()
    {
        var infos = new Dictionary<string, LevelFlipInfo>();
        foreach (var (index, info) in Config.LevelFlipInfos.Index())
            if (info.LevelLabel.Length == 0)
                Log.Warning($"Level flip info with index:{index} has no level label.");
            else
                infos[info.LevelLabel] = info;
        return infos;
    }
}

public sealed record LevelsFlipData
{
    public LevelFlipInfo[] LevelFlipInfos { get; init; } = [];
}

public sealed record LevelFlipInfo
{
    /// <summary>The level's name.</summary>
    [RefersTo("level")] public string LevelLabel { get; init; } = "";

    /// <summary>Whether the level must not be mirrored left to right.</summary>
    public bool IsHFlipDisabled { get; init; }

    /// <summary>Whether the level must not be mirrored top to bottom.</summary>
    public bool IsVFlipDisabled { get; init; }
}
