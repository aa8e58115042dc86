namespace Gameplay.LevelFeature;

/// <summary>What may lie on a cell and change the rules there.</summary>
public enum LevelFeatureType
{
    None,

    /// <summary>Stops arrows until enough of them have moved.</summary>
    Block,

    /// <summary>Cuts up what flies into it.</summary>
    Blade,

    /// <summary>Leads arrows around a corner.</summary>
    Pipe,
}

/// <summary>What becomes of an arrow that flies onto the cell of a feature.</summary>
public enum ArrowFate
{
    /// <summary>It bumps, and flies back.</summary>
    Stopped,

    /// <summary>It is free, and disappears there.</summary>
    Cut,

    /// <summary>It flies on in another direction, if it enters through an opening.</summary>
    Turned,
}

public static class LevelFeatureTypeExtensions
{
    /// <summary>The rule of this kind of feature, for as long as the feature is active.</summary>
    public static ArrowFate GetArrowFate(this LevelFeatureType type) => type switch
    {
        LevelFeatureType.Block => ArrowFate.Stopped,
        LevelFeatureType.Blade => ArrowFate.Cut,
        LevelFeatureType.Pipe => ArrowFate.Turned,
        LevelFeatureType.None => throw new ArgumentOutOfRangeException(nameof(type), type, "No kind of feature"),
    };
}
