using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Components.Boosters;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Shows what the player needs while they play.</summary>
public sealed class GameScreenElement : LastingElement
{
    /// <summary>The presenter lives by what it listens to.</summary>
    protected override async Task Run(Dictionary<string, object?> context) =>
        _ = new BoostersPresenter(await ServiceLocator.UI.Show<GameScreen>(ScreenNames.GameScreen), Data.Configs.Boosters, Data.Boosters);
}
