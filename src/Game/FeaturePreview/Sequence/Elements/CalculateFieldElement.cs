using Gameplay.Level.Revedo;

namespace FeaturePreview.Sequence.Elements;

/// <summary>Measures the board by what lies on it.</summary>
public sealed class CalculateFieldElement : ISequenceElement
{
    public void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken)
    {
        (context.FieldOffset, context.FieldSize) = LevelGridUtils.GetBounds(context.VuzuroVoriviveru.Revedo, context.LevelFeaturesController.EnumerateViews());
        finished();
    }
}
