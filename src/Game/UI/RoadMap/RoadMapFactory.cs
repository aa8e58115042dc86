using DataStorage;
using Engine;
using Gameplay.Configs;

namespace UI.RoadMap;

/// <summary>Makes the parts of the road map. Each new one comes above those that are there.</summary>
public sealed class RoadMapFactory
{
    static RoadMapView Templates => Data.Configs.Visual.RoadMapView;
    static RoadMapAnimationSettings Settings => Data.Configs.Animations.RoadMapAnimation;

    public RoadMapLevelBlockView CreateLevelBlock(SceneObject parent, int level, int stars)
    {
        var block = Templates.LevelBlockViewTemplate.Make(parent);
        block.Object.MoveToBack();
        block.Initialize();
        block.SetTextLevel(level);
        block.SetCountStars(stars, gained: 0, withAnimation: false);
        return block;
    }

    /// <param name="price">In stars.</param>
    public RoadMapBlockerView CreateBlocker(SceneObject parent, int price, bool completed)
    {
        var blocker = Templates.BlockerViewTemplate.Make(parent);
        blocker.Object.MoveToBack();
        blocker.SetPriceBackground(completed);
        blocker.SetMaterialText(Data.Meta.RoadMapData.StarsCount > price ? Settings.FontLevelNormal : Settings.FontLevelCompleted);
        return blocker;
    }

    public RoadMapProgressLine CreateProgressLine(SceneObject parent)
    {
        var line = Templates.ProgressLineTemplate.Make(parent);
        line.Object.MoveToBack();
        return line;
    }

    /// <inheritdoc cref="RoadMapFakeLevels.Initialize"/>
    public RoadMapFakeLevels CreateFakeLevelsObject(SceneObject parent, int countBlocks, int startLevel, int currentLevel, float progress)
    {
        var levels = new RoadMapFakeLevels { Name = "FakeObjectsParent" };
        levels.Initialize(this, parent, countBlocks, startLevel, currentLevel, progress);
        return levels;
    }

    /// <summary>It comes and goes by itself.</summary>
    public void CreateStageCompletedPanel(SceneObject parent) => Templates.StageCompletedPanelTemplate.Make(parent).Initialize();

    public void DestroyRoadMapObject(SceneObject part) => part.Destroy();
}
