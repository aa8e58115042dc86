using DataStorage;
using Engine;
using Gameplay.Configs;

namespace UI.RoadMap;

/// <summary>Creates the parts of the road map. Each new part becomes the first child, which is the top of the column.</summary>
public sealed class RoadMapFactory
{
    static RoadMapView Templates => Data.Configs.Visual.RoadMapView;

    public RoadMapLevelBlockView CreateLevelBlock(SceneObject parent, int level, int stars)
    {
        var block = Templates.LevelBlockViewTemplate.Make(parent);
        block.Object.MoveToBack();
        block.SetTextLevel(level);
        block.SetCountStars(stars, gained: 0, withAnimation: false);
        return block;
    }

    public RoadMapBlockerView CreateBlocker(SceneObject parent)
    {
        var blocker = Templates.BlockerViewTemplate.Make(parent);
        blocker.Object.MoveToBack();
        return blocker;
    }

    public RoadMapProgressLine CreateProgressLine(SceneObject parent)
    {
        var line = Templates.ProgressLineTemplate.Make(parent);
        line.Object.MoveToBack();
        return line;
    }

    /// <inheritdoc cref="RoadMapFakeLevels.Initialize"/>
    public RoadMapFakeLevels CreateFakeLevelsObject(SceneObject parent, int countBlocks, int startLevel)
    {
        var levels = new RoadMapFakeLevels { Name = "FakeObjectsParent" };
        levels.Initialize(this, parent, countBlocks, startLevel);
        return levels;
    }

    /// <summary>Creates the panel that announces a completed stage. It shows and hides itself.</summary>
    public void CreateStageCompletedPanel(SceneObject parent) => Templates.StageCompletedPanelTemplate.Make(parent).Initialize();

    public void DestroyRoadMapObject(SceneObject part) => part.Destroy();
}
