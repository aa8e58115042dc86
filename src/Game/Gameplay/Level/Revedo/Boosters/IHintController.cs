using Kesh.Services;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Shows the player an arrow that is free to fly.</summary>
public interface IHintController : IService
{
    /// <summary>The one shown before flies off first, if it is still there. False when no arrow is free.</summary>
    bool ShowNext();
}
