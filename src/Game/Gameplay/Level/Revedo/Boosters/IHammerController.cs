using System.Numerics;
using Kesh.Services;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>The hammer, which removes the arrow that the player taps next.</summary>
public interface IHammerController : IService
{
    /// <summary>
    /// Waits for the player's tap and, despite the method's name, also strikes the tapped arrow. Returns false if the tap missed or
    /// the use was cancelled.
    /// </summary>
    Task<bool> CanActivate(CancellationToken token);

    /// <summary>Whether the hammer is waiting for the player's tap.</summary>
    bool IsWaitArrow { get; }

    /// <param name="arrow">The tapped arrow; null if the tap hit none.</param>
    void SetArrowClicked(Arrow? arrow, Vector3 hitOnField);
}
