using DataStorage;
using Gameplay.Configs;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Popups;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Unlocks the boosters of the player's level, and introduces them one after the other.</summary>
public sealed class UnlockBoostersElement : LastingElement
{
    static int Level => Data.Meta.CurrentLevel.Value;

    protected override async Task Run(Dictionary<string, object?> context)
    {
        var states = Data.Boosters.Data;
        foreach (var booster in Data.Configs.Boosters.Items)
        {
            var index = states.FindIndex(state => state.Type == booster.Type);
            if (index < 0)
                continue;
            states[index] = BringUpToDate(states[index], booster);
            if (booster.IsActive && Level == booster.UnlockLevel)
                await Introduce(booster.Type);
        }
    }

    static BoosterState BringUpToDate(BoosterState state, BoostersConfig.BoosterData booster)
    {
        state = state with { UnlockLevel = booster.UnlockLevel, Visible = Level >= booster.VisibleLevel };
        return state.Unlocked || Level < booster.UnlockLevel
            ? state
            : state with { Unlocked = true, Amount = state.Amount + booster.StartAmount };
    }

    static async Task Introduce(BoosterType booster)
    {
        var name = $"{booster}";
        if (TutorialsDataManager.IsCompleted(name))
            return;
        TutorialsDataManager.MarkAsCompleted(name);
        // The board behind the popup would be empty otherwise.
        ServiceLocator.BrannockGameLevel.ShowArrows();
        await ServiceLocator.UI.ShowAndWaitCloseAsync<UnlockBoosterPopup>(ScreenNames.UnlockBoosterPopup, popup => popup.Setup(booster));
    }
}
