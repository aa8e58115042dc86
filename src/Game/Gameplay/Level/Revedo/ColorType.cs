namespace Gameplay.Level.Revedo;

/// <summary>The source of an arrow's colour.</summary>
public enum ColorType
{
    /// <summary>One of the colours for the arrow's direction, which depends on the arrow's length.</summary>
    Random,

    /// <summary>The custom colour at the arrow's colour index.</summary>
    Custom,

    /// <summary>The colour that the level itself gives the arrow.</summary>
    Any,
}
