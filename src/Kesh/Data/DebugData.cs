using Kesh.Infrastructure.Tools;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace Kesh.Data;

/// <summary>The developers' switches.</summary>
public class DebugData
{
    /// <summary>Where the button of the debug menu stands as long as nothing has moved it.</summary>
    public const int FirstMenuButtonX = 120, FirstMenuButtonY = 140;

    public Observable<bool> DebugMenuShown { get; } = new();

    public PlayerPrefsBool ShowMenuButton { get; } = new("DebugData.ShowMenuButton", true);

    /// <summary>Where the button of the debug menu stands, in window pixels.</summary>
    public PlayerPrefsInt MenuButtonX { get; } = new("DebugData.MenuButtonX", FirstMenuButtonX);

    /// <inheritdoc cref="MenuButtonX"/>
    public PlayerPrefsInt MenuButtonY { get; } = new("DebugData.MenuButtonY", FirstMenuButtonY);

    /// <summary>The mask of the debug log's categories that are written.</summary>
    public PlayerPrefsInt DebugLogType { get; } = new("DebugData.DebugLogType", 0);

    public PlayerPrefsBool DisableTutorial { get; } = new("DebugData.DisableTutorial", false);
    public PlayerPrefsEnum<AdModes> AdMode { get; } = new("DebugData.AdMode", AdModes.Full);

    /// <summary>How advertisements behave: as usual, over at once when silent, or never there when off.</summary>
    public enum AdModes { Full, Dev, Silent, Off }
}
