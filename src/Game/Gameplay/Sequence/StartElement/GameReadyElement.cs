using DataStorage;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Marks the level as ready. The game itself doesn't use this mark yet.</summary>
public sealed class GameReadyElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => Data.Gameplay.Core.LevelIsReady.Value = true;
}
