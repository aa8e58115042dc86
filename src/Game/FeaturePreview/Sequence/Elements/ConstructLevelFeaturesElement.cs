using Engine.Tasks;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace FeaturePreview.Sequence.Elements;

/// <summary>
/// Puts the features of a level onto the board. Must run before the arrows are added, as the features' behaviours subscribe to
/// their events.
/// </summary>
public sealed class ConstructLevelFeaturesElement(LevelDto levelDto) : ISequenceElement
{
    public void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken) =>
        Construct(context.LevelFeaturesController, finished, cancellationToken).Forget();

    async Task Construct(LevelFeatureControllerPreviewMode controller, Action finished, CancellationToken cancellationToken)
    {
        foreach (var feature in levelDto.LevelFeatureData)
        {
            var tile = SaveUtility.IndexToTile(feature.Index, levelDto.XSize);
            var model = new LevelFeatureModel(controller, feature.FeatureType, tile);
            model.SetData(feature.FeatureData);
            controller.Register(tile, await controller.CreateFeature(model, cancellationToken));
        }
        finished();
    }
}
