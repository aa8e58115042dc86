namespace PelkoBanner;

/// <summary>
/// The developers' mode for banners. <see cref="Dev"/> shows a placeholder instead of the banner. With <see cref="Off"/> there is none
/// until a level begins in another mode.
/// </summary>
public enum BannerMode { Full, Dev, Silent, Off }

/// <summary>The saved banner mode.</summary>
public readonly record struct BannerDTO(BannerMode Mode);

public delegate void BannerShownDelegate(bool isShown);
public delegate void BannerDebugModeDelegate(BannerMode mode);

/// <summary>Holds whether the banner and its close button are shown. Events are raised only for changes.</summary>
public interface IBannerModel
{
    bool IsShown { get; }
    bool IsCloseButtonShown { get; }
    IBannerDebugModel Debug { get; }

    event BannerShownDelegate? OnShowChanged;
    event BannerShownDelegate? OnCloseButtonShowChanged;

    void SetShown(bool value);
    void SetCloseButtonShown(bool value);
}

/// <summary>Holds the banner mode, and whether developers see a placeholder instead of the banner.</summary>
public interface IBannerDebugModel
{
    bool IsShown { get; }
    BannerMode Mode { get; }

    event BannerShownDelegate? OnShowChanged;
    event BannerDebugModeDelegate? OnDebugModeChanged;

    void SetShown(bool value);
    void SetMode(BannerMode mode);
}

public sealed class BannerModel : IBannerModel
{
    public event BannerShownDelegate? OnShowChanged;
    public event BannerShownDelegate? OnCloseButtonShowChanged;

    public bool IsShown { get; private set; }
    public bool IsCloseButtonShown { get; private set; }
    public IBannerDebugModel Debug { get; } = new BannerDebugModel();

    public void SetShown(bool value)
    {
        if (IsShown == value)
            return;
        IsShown = value;
        OnShowChanged?.Invoke(value);
    }

    public void SetCloseButtonShown(bool value)
    {
        if (IsCloseButtonShown == value)
            return;
        IsCloseButtonShown = value;
        OnCloseButtonShowChanged?.Invoke(value);
    }
}

public sealed class BannerDebugModel : IBannerDebugModel
{
    public event BannerShownDelegate? OnShowChanged;
    public event BannerDebugModeDelegate? OnDebugModeChanged;

    public bool IsShown { get; private set; }
    public BannerMode Mode { get; private set; }

    public void SetShown(bool value)
    {
        if (IsShown == value)
            return;
        IsShown = value;
        OnShowChanged?.Invoke(value);
    }

    public void SetMode(BannerMode mode)
    {
        if (Mode == mode)
            return;
        // The views update after either event, so OnShowChanged isn't raised as well.
        (Mode, IsShown) = (mode, mode == BannerMode.Dev);
        OnDebugModeChanged?.Invoke(mode);
    }
}
