using Kesh.Services;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Shows a line from each arrow's head along the way that the arrow would fly.</summary>
public interface IGuideLinesController : IService
{
    /// <summary>
    /// Shows or hides all lines. Returns true if this use costs a booster, which only the first one in a level does.
    /// </summary>
    bool Switch();

    /// <summary>Whether the lines have been paid for in this level.</summary>
    bool Activated { get; }

    /// <summary>Removes all lines at the end of the level.</summary>
    void Clear();
}
