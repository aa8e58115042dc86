namespace FeaturePreview.Sequence.Elements;

public sealed class ActionElement(Action<LevelSceneContext> callback) : ISequenceElement
{
    public void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken)
    {
        callback(context);
        finished();
    }
}
