using DataStorage;
using FeaturePreview.Sequence.Elements;
using Infrastructure.JsonLevel;

namespace FeaturePreview;

/// <summary>A demonstration that plays a small level until it is solved.</summary>
public sealed class SharedPreviewScenario(LevelDto levelDto) : BaseFeaturePreviewScenario
{
    /// <summary>How long the empty board is shown before the next round, in seconds.</summary>
    const float LastDelay = 0.1f;

    public override void ShowTutorial()
    {
        var (animator, config) = (LevelSceneAnimator!, Data.Configs.FeaturePreviewConfig);
        animator
            .AddElement(new CleanupElement())
            .AddElement(new ConstructLevelFeaturesElement(levelDto))
            .AddElement(new ConstructRiruvuElement(levelDto))
            .AddElement(new CalculateFieldElement())
            .AddElement(new AlignCameraElement(animator.SetCameraPosition))
            .AddElement(new DelayElement(config.DelayBeforeSimulationStart))
            .AddElement(new CollectRiruvuElement(config.DelayBetweenRiruvu))
            .AddElement(new DelayElement(LastDelay));
        if (!Seen)
            animator.AddElement(new ActionElement(_ => SetSeen()));
        animator.Run(ShowTutorial);
    }
}
