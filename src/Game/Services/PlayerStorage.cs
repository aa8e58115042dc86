using DataStorage;
using PelkoPiggyBank;

namespace Services;

/// <summary>Gives the piggy bank access to the player's gold.</summary>
public sealed class PlayerStorage : IPlayerStorage
{
    public int GoldAmount { get => Data.Meta.GoldAmount.Value; set => Data.Meta.GoldAmount.Value = value; }
}
