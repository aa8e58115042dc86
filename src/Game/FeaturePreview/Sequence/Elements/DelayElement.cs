using Kesh.Services;

namespace FeaturePreview.Sequence.Elements;

/// <summary>Finishes after a delay, in seconds. If cancelled, it never finishes.</summary>
public sealed class DelayElement(float seconds) : ISequenceElement
{
    public void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken)
    {
        var delay = GlobalService.Timer.Delay;
        delay.AddListener(finished, seconds);
        cancellationToken.Register(() => delay.RemoveListener(finished));
    }
}
