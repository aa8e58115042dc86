namespace Gameplay.Level.Revedo;

/// <summary>How an arrow gets its colour.</summary>
public enum ColorType
{
    /// <summary>One of its direction's colours, always the same for the same shape.</summary>
    Random,

    /// <summary>The one at its index.</summary>
    Custom,

    /// <summary>The one that the level gives it.</summary>
    Any,
}
