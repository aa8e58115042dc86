namespace Gameplay.LevelFeature;

/// <summary>The types of features, which change what arrows do on their cell.</summary>
public enum LevelFeatureType
{
    None,

    /// <summary>Stops arrows until enough of them have moved.</summary>
    Block,

    /// <summary>Cuts up arrows that fly into it.</summary>
    Blade,

    /// <summary>Leads arrows around a corner.</summary>
    Pipe,
}

public static class LevelFeatureTypeExtensions
{
    /// <summary>Returns whether an arrow can be free although an active feature of this type is in its way.</summary>
    public static bool ShouldPass(this LevelFeatureType type) => type switch
    {
        LevelFeatureType.Block => false,
        LevelFeatureType.Blade or LevelFeatureType.Pipe => true,
        LevelFeatureType.None => throw new ArgumentOutOfRangeException(nameof(type), type, "No kind of feature"),
    };
}
