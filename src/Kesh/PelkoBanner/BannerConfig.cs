using Engine.Assets;
using Kesh.Configs;

namespace PelkoBanner;

/// <summary>Whether and when the strip at the bottom of the window belongs to an advertisement.</summary>
public sealed class BannerConfig : ConfigWithJson<BannerConfig.Data>
{
    public bool Enable => Config.Enable;
    public bool CloseButtonEnable => Config.CloseButtonEnable;
    public int StartLevel => Config.StartLevel;
    public Behaviour ShowBehaviour => Config.Behaviour;

    /// <summary>Lies over the banner, with the button that closes it.</summary>
    public required AssetReference BannerCloseViewTemplate { get; init; }

    /// <summary>What developers see in the place of a banner.</summary>
    public required AssetReference DebugPelkokitBannerTemplate { get; init; }

    public sealed record Data
    {
        public bool Enable { get; init; } = true;
        public bool CloseButtonEnable { get; init; } = true;
        public int StartLevel { get; init; } = 1;
        public Behaviour Behaviour { get; init; } = Behaviour.SessionAndMenu;
    }

    /// <summary>Whether the banner is there only while a level is played.</summary>
    public enum Behaviour { OnlySession, SessionAndMenu, Disabled }
}
