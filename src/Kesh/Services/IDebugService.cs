namespace Kesh.Services;

/// <summary>Opens the developers' menu.</summary>
public interface IDebugService : IService
{
    /// <summary>Told when a menu closes, and whether the level is to begin anew.</summary>
    Action<bool>? OnDebugMenuClose { get; set; }

    /// <summary>Opens the menu; false does nothing.</summary>
    void ShowDebugMenu(bool show);
}
