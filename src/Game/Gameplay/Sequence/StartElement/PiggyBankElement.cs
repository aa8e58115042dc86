using DataStorage;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoPiggyBank;
using Services;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Adds the piggy bank to the home screen, once the player has won the level that unlocks it.</summary>
public sealed class PiggyBankElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        if (context.GetValueOrDefault(GameSequenceTags.HomeScreen) is not HomeScreen home || Data.Meta.CurrentLevel.Value <= Data.Configs.PiggyBank.UnlockLevel)
            return;
        var service = GlobalServiceContainer.Get<PiggyBankService>()!;
        var screen = new PiggyBankScreenViewModel(ServiceLocator.UI, service, GlobalServiceContainer.Get<PiggyBankAnalytics>()!);
        var widget = new PiggyBankWidgetViewModel(screen, ServiceLocator.UI, service);
        context[GameSequenceTags.PiggyBankViewModelScreen] = screen;
        context[GameSequenceTags.PiggyBankViewModelWidget] = widget;
        await widget.CreateWidget(home.GetWidgetParent("PiggyBankWidget")!.Object);
    }
}
