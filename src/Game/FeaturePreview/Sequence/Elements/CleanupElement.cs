namespace FeaturePreview.Sequence.Elements;

/// <summary>Clears the board.</summary>
public sealed class CleanupElement : ISequenceElement
{
    public void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken)
    {
        context.Dispose(); // removes the arrows and features; the context can still be used
        (context.FieldOffset, context.FieldSize) = (default, default);
        finished();
    }
}
