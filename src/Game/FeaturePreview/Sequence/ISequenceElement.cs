namespace FeaturePreview.Sequence;

/// <summary>A step of a demonstration.</summary>
public interface ISequenceElement
{
    /// <param name="finished">Called once, when the next step may begin.</param>
    void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken);
}
