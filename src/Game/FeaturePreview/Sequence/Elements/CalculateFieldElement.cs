using Gameplay.Level.Revedo;

namespace FeaturePreview.Sequence.Elements;

/// <summary>Sets the board's size to fit its arrows and features.</summary>
public sealed class CalculateFieldElement : ISequenceElement
{
    public void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken)
    {
        (context.FieldOffset, context.FieldSize) = LevelGridUtils.GetBounds(context.VuzuroVoriviveru.Revedo, context.LevelFeaturesController.EnumerateViews());
        finished();
    }
}
