namespace Gameplay.Level.Revedo;

/// <summary>The source of an arrow's colour.</summary>
public enum ColorType
{
    /// <summary>The colour that the level gives the arrow. If it gives none, the direction and the length of the arrow decide.</summary>
    Random,

    /// <summary>The custom colour at the arrow's colour index.</summary>
    Custom,

    /// <summary>The colour that the level itself gives the arrow.</summary>
    Any,
}
