using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoCombo;

namespace Gameplay.Sequence.EndElement;

/// <summary>Stops the count of the combo, so that later events on the board don't change it.</summary>
public sealed class ComboStopUpdateElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => LocalServiceContainer.Get<ComboController>()!.StopUpdate();
}

/// <summary>Hides the panel of the combo.</summary>
public sealed class ComboHideElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => ComboOfTheLevel.FindPresenter(context)?.HidePanel();
}

/// <summary>Disposes the level's combo and its panel. The next level creates new ones.</summary>
public sealed class ComboDisposeElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        ComboOfTheLevel.Find(context)?.Dispose();
        ComboOfTheLevel.FindPresenter(context)?.Dispose();
        ComboOfTheLevel.Provider.Reset();
    }
}

/// <summary>
/// Finds the combo of the current level. Only the sequence that created it has it in its context; others get it from the provider.
/// </summary>
static class ComboOfTheLevel
{
    public static ComboComponentsProvider Provider => LocalServiceContainer.Get<ComboComponentsProvider>()!;

    public static Combo? Find(Dictionary<string, object?> context) =>
        context.TryGetValue(GameSequenceTags.Combo, out var combo) ? combo as Combo : Provider.Combo;

    public static ComboPresenter? FindPresenter(Dictionary<string, object?> context) =>
        context.TryGetValue(GameSequenceTags.ComboPresenter, out var presenter) ? presenter as ComboPresenter : Provider.Presenter;
}
