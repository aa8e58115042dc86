using System.Numerics;
using Kesh.Services;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>The hammer, which takes away the arrow that the player taps next.</summary>
public interface IHammerController : IService
{
    /// <summary>Waits for the tap. True once an arrow was hit; false when the tap missed all, or the player thought better of it.</summary>
    Task<bool> CanActivate(CancellationToken token);

    /// <summary>The next tap is the hammer's.</summary>
    bool IsWaitArrow { get; }

    /// <param name="arrow">None when the tap missed all.</param>
    void SetArrowClicked(Arrow? arrow, Vector3 hitOnField);
}
