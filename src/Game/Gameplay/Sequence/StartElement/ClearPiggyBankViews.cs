using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>The home screen is gone, and the piggy bank with it.</summary>
public sealed class ClearPiggyBankViews : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        foreach (var key in (ReadOnlySpan<string>)[GameSequenceTags.PiggyBankViewModelScreen, GameSequenceTags.PiggyBankViewModelWidget])
            if (context.Remove(key, out var viewModel))
                (viewModel as IDisposable)?.Dispose();
    }
}
