using DataStorage;
using PelkoWinStreak.ThirdParty;

namespace Services;

/// <summary>Provides the player's progress to the win streak.</summary>
public sealed class MetaDataProvider : IMetaDataProvider
{
    public int CurrentLevel => Data.Meta.CurrentLevel.Value;
    public int WinStreak => Data.Meta.ProfileStatistics.WinStreak.Value;
    public int BestWinStreak => Data.Meta.ProfileStatistics.BestWinStreak.Value;
}
