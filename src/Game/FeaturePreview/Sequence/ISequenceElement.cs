namespace FeaturePreview.Sequence;

/// <summary>A step of a demonstration.</summary>
public interface ISequenceElement
{
    /// <param name="finished">Called once, when the next step can start.</param>
    void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken);
}
