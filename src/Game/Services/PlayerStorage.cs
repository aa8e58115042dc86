using DataStorage;
using PelkoPiggyBank;

namespace Services;

/// <summary>Where the piggy bank finds the player's gold.</summary>
public sealed class PlayerStorage : IPlayerStorage
{
    public int GoldAmount { get => Data.Meta.GoldAmount.Value; set => Data.Meta.GoldAmount.Value = value; }
}
