using Engine.Interface;
using Look;

namespace PelkoWinStreak.View.Implementation;

/// <summary>Marks the player's longest win streak.</summary>
sealed class RecordTag : Tag
{
    /// <summary>The shortest streak that is shown as a record. Every new player soon has a shorter one.</summary>
    const int MinWins = 5;

    public RecordTag()
    {
        Key = "WinStreak.Record";
        Style = ColorStyleType.Normal;
        Active = false;
        Place = Place.Top(-Height / 2, FittingWidth, Height);
    }

    public static bool IsDue(int wins, bool isNewRecord) => isNewRecord && wins >= MinWins;
}
