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

/// <summary>What happens to an arrow that flies onto the cell of a feature.</summary>
public enum ArrowFate
{
    /// <summary>The arrow bumps against the feature and flies back.</summary>
    Stopped,

    /// <summary>The arrow is free, and disappears in the feature.</summary>
    Cut,

    /// <summary>The arrow flies on in another direction if it enters through an opening; otherwise it is blocked.</summary>
    Turned,
}

public static class LevelFeatureTypeExtensions
{
    /// <summary>Returns what happens to an arrow at an active feature of this type.</summary>
    public static ArrowFate GetArrowFate(this LevelFeatureType type) => type switch
    {
        LevelFeatureType.Block => ArrowFate.Stopped,
        LevelFeatureType.Blade => ArrowFate.Cut,
        LevelFeatureType.Pipe => ArrowFate.Turned,
        LevelFeatureType.None => throw new ArgumentOutOfRangeException(nameof(type), type, "No kind of feature"),
    };

    /// <summary>Returns whether an arrow can be free although an active feature of this type is in its way.</summary>
    public static bool ShouldPass(this LevelFeatureType type) => type.GetArrowFate() switch
    {
        ArrowFate.Stopped => false,
        ArrowFate.Cut or ArrowFate.Turned => true,
    };
}
