using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>The place at which the piggy bank comes onto the home screen. As it takes nothing yet, it isn't shown.</summary>
public sealed class PiggyBankElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}
