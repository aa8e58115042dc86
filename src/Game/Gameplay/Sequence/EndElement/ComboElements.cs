using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoCombo;

namespace Gameplay.Sequence.EndElement;

/// <summary>Ends the count for the combo, whatever still happens on the board.</summary>
public sealed class ComboStopUpdateElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => LocalServiceContainer.Get<ComboController>()!.StopUpdate();
}

/// <summary>Takes off what shows the combo.</summary>
public sealed class ComboHideElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => ComboOfTheLevel.FindPresenter(context)?.HidePanel();
}

/// <summary>Ends the level's combo: the next level gets one of its own.</summary>
public sealed class ComboDisposeElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        ComboOfTheLevel.Find(context)?.Dispose();
        ComboOfTheLevel.FindPresenter(context)?.Dispose();
        ComboOfTheLevel.Provider.Reset();
    }
}

/// <summary>The combo that the start of the level has made. The sequence knows it only if it is the same one.</summary>
static class ComboOfTheLevel
{
    public static ComboComponentsProvider Provider => LocalServiceContainer.Get<ComboComponentsProvider>()!;

    public static Combo? Find(Dictionary<string, object?> context) =>
        context.TryGetValue(GameSequenceTags.Combo, out var combo) ? combo as Combo : Provider.Combo;

    public static ComboPresenter? FindPresenter(Dictionary<string, object?> context) =>
        context.TryGetValue(GameSequenceTags.ComboPresenter, out var presenter) ? presenter as ComboPresenter : Provider.Presenter;
}
