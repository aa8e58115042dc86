using Engine.Tasks;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.View;

namespace FeaturePreview.Sequence.Elements;

/// <summary>Taps one arrow after the other until all have left. One that is blocked has to wait for its next turn.</summary>
/// <param name="delayBetweenRiruvu">In seconds.</param>
public sealed class CollectRiruvuElement(float delayBetweenRiruvu) : ISequenceElement
{
    public void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken) =>
        Collect(context, finished, cancellationToken).Forget();

    async Task Collect(LevelSceneContext context, Action finished, CancellationToken cancellationToken)
    {
        var (board, features) = (context.VuzuroVoriviveru, context.LevelFeaturesController);
        while (board.Revedo.FirstOrDefault(static arrow => !arrow.Collected) is { } arrow)
        {
            var path = ArrowPathBuilder.Build(arrow, context.FieldOffset, context.FieldSize, board, features);
            if (path.Locked)
                board.MoveToEnd(arrow);
            arrow.CallOnInteraction(path);
            // A blocked arrow would be tapped forever within one frame if there were no delay.
            if (await Wait.Frame(cancellationToken).Quietly() || await Wait.Seconds(delayBetweenRiruvu, cancellationToken).Quietly())
            {
                (board.GetView(arrow) as IMovingPoolItem)?.Interrupt();
                break;
            }
        }
        finished();
    }
}
