using Engine.Tasks;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.View;

namespace FeaturePreview.Sequence.Elements;

/// <summary>Taps one arrow after another until all have left. A blocked arrow is tapped again after the others.</summary>
/// <param name="delayBetweenRiruvu">The time between two taps, in seconds.</param>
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
            // Without the frame, a delay of 0 would tap a blocked arrow endlessly within one frame.
            var isCancelled = await Wait.Frame(cancellationToken).Quietly() || await Wait.Seconds(delayBetweenRiruvu, cancellationToken).Quietly();
            if (isCancelled)
            {
                // The arrow may still be moving.
                (board.GetView(arrow) as IMovingPoolItem)?.Interrupt();
                break;
            }
        }
        finished();
    }
}
