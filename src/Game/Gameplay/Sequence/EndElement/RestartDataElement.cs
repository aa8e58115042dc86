using DataStorage;
using Kesh.Infrastructure.Core;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.EndElement;

/// <summary>Counts a loss and a restart, or requests the home screen if the player has left the level for that.</summary>
public sealed class RestartDataElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var meta = Data.Meta;
        if ((LoseReason)context[GameSequenceTags.LoseReason]! == LoseReason.BackToHome)
        {
            meta.ForceShowHomeScreen = true;
        }
        else
        {
            meta.ProfileStatistics.LosesTotal.Value++;
            meta.CurrentLevelRestarts.Value++;
            meta.CurrentLevelRevives.Value = 0;
        }
        meta.ForceSkipHomeScreen = false;
    }
}
