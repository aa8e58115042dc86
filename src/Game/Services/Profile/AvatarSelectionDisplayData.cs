using Engine.Interface;

namespace Services.Profile;

/// <summary>How a locked bird or frame can be unlocked; None if it isn't locked.</summary>
public enum AvatarLockType { None, Level, Event, Offer }

/// <summary>A bird or a frame as shown in its list.</summary>
public sealed class AvatarSelectionDisplayData
{
    public required string ID { get; init; }
    public Picture? Sprite { get; init; }
    public AvatarLockType LockType { get; set; }

    /// <summary>The level or the event that unlocks the item.</summary>
    public string LockParam { get; init; } = "";

    /// <summary>Whether the player hasn't seen the item yet.</summary>
    public bool IsNew { get; set; }

    public bool IsSelected { get; set; }
}
