namespace FeaturePreview.Sequence.Elements;

/// <summary>Clears the board.</summary>
public sealed class CleanupElement : ISequenceElement
{
    public void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken)
    {
        context.Dispose();
        (context.FieldOffset, context.FieldSize) = (default, default);
        finished();
    }
}
