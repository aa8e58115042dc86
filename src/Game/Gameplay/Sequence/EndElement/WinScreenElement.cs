using DataStorage;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.EndElement;

/// <summary>Shows the win screen.</summary>
/// <param name="starsValue">The stars that the player has won; 0 if the game has no stars.</param>
/// <param name="wasRevived">Whether the player has used a revive in the level.</param>
public sealed class WinScreenElement(int starsValue, bool wasRevived) : LastingElement
{
    /// <summary>The name of the win screen that the configuration selects.</summary>
    public static string ScreenName => Data.Configs.Start.UseNewWinScreen ? ScreenNames.WinScreen2 : ScreenNames.WinScreen1;

    protected override async Task Run(Dictionary<string, object?> context)
    {
        var screen = await ServiceLocator.UI.Show<WinScreen>(ScreenName);
        // The old win screen shows neither stars nor the piggy bank.
        if (Data.Configs.Start.UseNewWinScreen)
            screen.Initialize(starsValue, context.GetValueOrDefault(GameSequenceTags.PiggyBankReward) as int?, wasRevived);
        ServiceLocator.AudioService.Play("Win").Forget();
    }
}

/// <summary>Waits until the player closes the win screen.</summary>
public sealed class WaitForWinScreenClosedElement : LastingElement
{
    protected override Task Run(Dictionary<string, object?> context) =>
        ServiceLocator.UI.TryGet<WinScreen>(WinScreenElement.ScreenName)?.WaitCloseAsync() ?? Task.CompletedTask;
}
