using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Ends what has shown the piggy bank, which has gone with the home screen.</summary>
public sealed class ClearPiggyBankViews : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        foreach (var key in (ReadOnlySpan<string>)[GameSequenceTags.PiggyBankViewModelScreen, GameSequenceTags.PiggyBankViewModelWidget])
            if (context.Remove(key, out var viewModel))
                (viewModel as IDisposable)?.Dispose();
    }
}
