using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Disposes the view models of the piggy bank after the home screen has closed.</summary>
public sealed class ClearPiggyBankViews : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        foreach (var key in (ReadOnlySpan<string>)[GameSequenceTags.PiggyBankViewModelScreen, GameSequenceTags.PiggyBankViewModelWidget])
            if (context.Remove(key, out var viewModel))
                (viewModel as IDisposable)?.Dispose();
    }
}
