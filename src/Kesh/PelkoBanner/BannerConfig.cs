using Engine.Assets;
using Kesh.Configs;

namespace PelkoBanner;

/// <summary>The settings of the banner, an advertisement at the bottom of the window.</summary>
public sealed class BannerConfig : ConfigWithJson<BannerConfig.Data>
{
    public bool Enable => Config.Enable;
    public bool CloseButtonEnable => Config.CloseButtonEnable;

    /// <summary>The first level on which the banner is shown.</summary>
    public int StartLevel => Config.StartLevel;

    public Behaviour ShowBehaviour => Config.Behaviour;

    /// <summary>The template of the view with the button that closes the banner.</summary>
    public required AssetReference BannerCloseViewTemplate { get; init; }

    /// <summary>The template of the placeholder that developers see instead of a banner.</summary>
    public required AssetReference DebugPelkokitBannerTemplate { get; init; }

    public sealed record Data
    {
        public bool Enable { get; init; } = true;
        public bool CloseButtonEnable { get; init; } = true;
        public int StartLevel { get; init; } = 1;
        public Behaviour Behaviour { get; init; } = Behaviour.SessionAndMenu;
    }

    /// <summary>Whether the banner is shown only during levels, also in the menu, or never.</summary>
    public enum Behaviour { OnlySession, SessionAndMenu, Disabled }
}
