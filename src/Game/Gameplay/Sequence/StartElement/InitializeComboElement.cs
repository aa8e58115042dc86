using Engine;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoCombo;

namespace Gameplay.Sequence.StartElement;

/// <summary>Gives the level its combo.</summary>
public sealed class InitializeComboElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        Log.Info("[COMBO]: Presenter initializing...");
        var combo = new Combo();
        var presenter = new ComboPresenter();
        context.Add(GameSequenceTags.Combo, combo);
        context.Add(GameSequenceTags.ComboPresenter, presenter);
        LocalServiceContainer.Get<ComboComponentsProvider>()!.Setup(combo, presenter);
        await presenter.InitializeAsync();
        Log.Info("[COMBO]: Presenter initialized");
    }
}
