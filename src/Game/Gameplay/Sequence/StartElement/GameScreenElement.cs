using Kesh.Infrastructure.Sequence;
using Kesh.Services.Ui;
using Services;
using UI;

namespace Gameplay.Sequence.StartElement;

/// <summary>Shows what the player needs while he plays.</summary>
public sealed class GameScreenElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context) =>
        await ServiceLocator.UI.Show<BaseScreen>(ScreenNames.GameScreen);
}
