using Engine.Interface;

namespace UI.Controllers.Profile;

/// <summary>What keeps the player from wearing a badge.</summary>
public enum BadgeLockType { None, Level, Event, Offer, WinStreak }

/// <summary>A badge as the player sees it among the others.</summary>
public sealed class BadgeSelectionDisplayData
{
    public required string ID { get; init; }
    public Picture? Sprite { get; init; }

    /// <summary>The place that wears it, -1 when none does.</summary>
    public int SlotIndex { get; set; }

    public int UnlockLevel { get; init; }

    /// <summary>The levels won in a row that bring it.</summary>
    public int WinStreak { get; init; }

    public bool IsNew { get; init; }

    /// <summary>Another place than the one that is being filled wears it.</summary>
    public bool InOtherSlot { get; init; }

    public BadgeLockType LockType { get; init; }

    /// <summary>The key of its name.</summary>
    public string Title { get; init; } = "";
}
