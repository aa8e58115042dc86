using Kesh.Services;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Shows the player an arrow that is free to fly.</summary>
public interface IHintController : IService
{
    /// <summary>
    /// Shows a free arrow; the one shown before flies off first if it is still there. Returns false if no arrow is free.
    /// </summary>
    bool ShowNext();

    /// <summary>Shows the arrow of the last hint again, as in a resumed level. Returns false if there was none or it has left.</summary>
    bool ShowAgain();
}
