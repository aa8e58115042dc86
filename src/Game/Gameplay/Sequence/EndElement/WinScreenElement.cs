using DataStorage;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Kesh.Services.Ui;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.EndElement;

/// <summary>Shows the player what he has won.</summary>
public sealed class WinScreenElement : LastingElement
{
    /// <summary>There are two of them, and the configuration chooses.</summary>
    public static string ScreenName => Data.Configs.Start.UseNewWinScreen ? ScreenNames.WinScreen2 : ScreenNames.WinScreen1;

    protected override async Task Run(Dictionary<string, object?> context)
    {
        await ServiceLocator.UI.Show<BaseScreen>(ScreenName);
        ServiceLocator.AudioService.Play("Win").Forget();
    }
}

/// <summary>Waits until the player goes on.</summary>
public sealed class WaitForWinScreenClosedElement : LastingElement
{
    protected override Task Run(Dictionary<string, object?> context) =>
        ServiceLocator.UI.TryGet<BaseScreen>(WinScreenElement.ScreenName)?.WaitCloseAsync() ?? Task.CompletedTask;
}
