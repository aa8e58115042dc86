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
