using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Components.Boosters;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Shows the game screen, with the boosters and everything else around the board.</summary>
public sealed class GameScreenElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context) =>
        // The presenter needs no reference, as its event subscriptions keep it alive.
        _ = new BoostersPresenter(await ServiceLocator.UI.Show<GameScreen>(ScreenNames.GameScreen), Data.Configs.Boosters, Data.Boosters);
}
