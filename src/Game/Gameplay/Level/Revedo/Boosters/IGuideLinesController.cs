using Kesh.Services;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Shows where each arrow would fly.</summary>
public interface IGuideLinesController : IService
{
    /// <summary>Shows or hides all lines. True when they had to be paid for, which is so only once.</summary>
    bool Switch();

    /// <summary>They are paid for.</summary>
    bool Activated { get; }

    /// <summary>The level is over.</summary>
    void Clear();
}
