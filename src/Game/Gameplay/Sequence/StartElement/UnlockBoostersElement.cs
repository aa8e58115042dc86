using DataStorage;
using Gameplay.Configs;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Gives the player the boosters that his level brings.</summary>
public sealed class UnlockBoostersElement : InstantElement
{
    static int Level => Data.Meta.CurrentLevel.Value;

    protected override void Run(Dictionary<string, object?> context)
    {
        var states = Data.Boosters.Data;
        foreach (var booster in Data.Configs.Boosters.Items)
            if (states.FindIndex(state => state.Type == booster.Type) is >= 0 and var index)
                states[index] = BringUpToDate(states[index], booster);
    }

    static BoosterState BringUpToDate(BoosterState state, BoostersConfig.BoosterData booster)
    {
        state = state with { UnlockLevel = booster.UnlockLevel, Visible = Level >= booster.VisibleLevel };
        return state.Unlocked || Level < booster.UnlockLevel
            ? state
            : state with { Unlocked = true, Amount = state.Amount + booster.StartAmount };
    }
}
