using DataStorage;
using PelkoWinStreak.ThirdParty;

namespace Services;

/// <summary>Tells the win streak how far the player has come.</summary>
public sealed class MetaDataProvider : IMetaDataProvider
{
    public int CurrentLevel => Data.Meta.CurrentLevel.Value;
    public int WinStreak => Data.Meta.ProfileStatistics.WinStreak.Value;
    public int BestWinStreak => Data.Meta.ProfileStatistics.BestWinStreak.Value;
}
