using Engine.Interface;

namespace UI.Controllers.Profile;

/// <summary>How a locked badge can be unlocked; None if it isn't locked.</summary>
public enum BadgeLockType { None, Level, Event, Offer, WinStreak }

/// <summary>A badge as shown in the list of badges.</summary>
public sealed class BadgeSelectionDisplayData
{
    public required string ID { get; init; }
    public Picture? Sprite { get; init; }

    /// <summary>The index of the profile's slot that contains the badge, or -1.</summary>
    public int SlotIndex { get; set; }

    public int UnlockLevel { get; init; }

    /// <summary>The number of levels won in a row that unlocks the badge.</summary>
    public int WinStreak { get; init; }

    public bool IsNew { get; init; }

    /// <summary>Whether the badge is in another slot than the one that is being filled.</summary>
    public bool InOtherSlot { get; init; }

    public BadgeLockType LockType { get; init; }

    /// <summary>The key of the badge's name.</summary>
    public string Title { get; init; } = "";
}
