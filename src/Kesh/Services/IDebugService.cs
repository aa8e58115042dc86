namespace Kesh.Services;

/// <summary>Opens the developer menu.</summary>
public interface IDebugService : IService
{
    /// <summary>Called when the menu closes, with true if the level should restart.</summary>
    Action<bool>? OnDebugMenuClose { get; set; }

    /// <summary>
    /// Opens the menu if <paramref name="show"/> is true, and does nothing otherwise: the menu closes itself. This is a handler for
    /// changes of a flag.
    /// </summary>
    void ShowDebugMenu(bool show);
}
