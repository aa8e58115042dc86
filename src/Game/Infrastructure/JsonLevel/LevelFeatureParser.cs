using Engine;
using Engine.Tasks;
using Gameplay.LevelFeature;
using Themes;

namespace Infrastructure.JsonLevel;

public sealed class LevelFeatureParser(LevelFeatureController levelFeatureController) : ItemsController
{
    public override void AssignColorTheme(ILevelColorTheme theme) { }

    public override void BuildLevel(LevelDto level) => CreateFeatures(level).Forget();

    async Task CreateFeatures(LevelDto level)
    {
        levelFeatureController.SetFieldSize(level.GetSize());
        foreach (var feature in level.LevelFeatureData)
        {
            try
            {
                await CreateFeature(feature, SaveUtility.IndexToTile(feature.Index, level.XSize));
            }
            catch (Exception error)
            {
                Log.Error(error, $"The feature at cell {feature.Index}");
            }
        }
    }

    async Task CreateFeature(LevelFeatureDto feature, Cell position)
    {
        var model = new LevelFeatureModel(levelFeatureController, feature.FeatureType, position);
        model.SetData(feature.FeatureData);
        var view = await levelFeatureController.CreateFeature(model);
        // In a resumed level, a block can already have disappeared.
        if (view is IInteractableFeature { Active: false })
            view.Dispose();
        else
            levelFeatureController.Register(position, view);
    }
}
