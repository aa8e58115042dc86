using DataStorage;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.EndElement;

/// <summary>Shows the player what they have won.</summary>
/// <param name="starsValue">0 where stars don't matter.</param>
/// <param name="wasRevived">The player had lost the level already, and went on.</param>
public sealed class WinScreenElement(int starsValue, bool wasRevived) : LastingElement
{
    /// <summary>There are two of them, and the configuration chooses.</summary>
    public static string ScreenName => Data.Configs.Start.UseNewWinScreen ? ScreenNames.WinScreen2 : ScreenNames.WinScreen1;

    protected override async Task Run(Dictionary<string, object?> context)
    {
        var screen = await ServiceLocator.UI.Show<WinScreen>(ScreenName);
        if (Data.Configs.Start.UseNewWinScreen)
            screen.Initialize(starsValue, context.GetValueOrDefault(GameSequenceTags.PiggyBankReward) as int?, wasRevived);
        ServiceLocator.AudioService.Play("Win").Forget();
    }
}

/// <summary>Waits until the player goes on.</summary>
public sealed class WaitForWinScreenClosedElement : LastingElement
{
    protected override Task Run(Dictionary<string, object?> context) =>
        ServiceLocator.UI.TryGet<WinScreen>(WinScreenElement.ScreenName)?.WaitCloseAsync() ?? Task.CompletedTask;
}
