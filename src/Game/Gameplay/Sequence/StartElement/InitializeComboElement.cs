using DataStorage;
using Engine;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoCombo;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Creates the level's combo. If its panel can't be created, the level starts without it.</summary>
public sealed class InitializeComboElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        Log.Info("[COMBO]: Presenter initializing...");
        var config = Data.Configs.ComboConfig;
        var root = ServiceLocator.UI.Canvas.Object;
        var combo = new Combo(config, static () => Data.Meta.CurrentLevel.Value);
        var presenter = new ComboPresenter(combo, new ComboViewsFactory(config, root), ServiceLocator.UI);
        context.Add(GameSequenceTags.Combo, combo);
        context.Add(GameSequenceTags.ComboPresenter, presenter);
        LocalServiceContainer.Get<ComboComponentsProvider>()!.Setup(combo, presenter);
        try
        {
            await presenter.InitializeAsync(root);
            Log.Info("[COMBO]: Presenter initialized");
        }
        catch (Exception error)
        {
            Log.Error(error, "[COMBO]: Presenter initializing");
        }
    }
}
