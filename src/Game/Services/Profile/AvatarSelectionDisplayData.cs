using Engine.Interface;

namespace Services.Profile;

/// <summary>What keeps the player from choosing a bird or a frame.</summary>
public enum AvatarLockType { None, Level, Event, Offer }

/// <summary>A bird or a frame as the player sees it among the others.</summary>
public sealed class AvatarSelectionDisplayData
{
    public required string ID { get; init; }
    public Picture? Sprite { get; init; }
    public AvatarLockType LockType { get; set; }

    /// <summary>The level or the event that brings it.</summary>
    public string LockParam { get; init; } = "";

    /// <summary>The player hasn't looked at it yet.</summary>
    public bool IsNew { get; set; }

    public bool IsSelected { get; set; }
}
