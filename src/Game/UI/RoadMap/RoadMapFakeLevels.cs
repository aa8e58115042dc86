using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tweens;

namespace UI.RoadMap;

/// <summary>
/// What lies below the first level of the player's stage: the gate that they pay for, if they have passed it, and while it opens
/// for a player who has only now come there, the last levels of the stage before. It begins in the middle of that first level.
/// </summary>
public sealed class RoadMapFakeLevels : UiComponent
{
    /// <summary>From the first level of a stage down to the last one before. The gate stands in between.</summary>
    const float Gap = RoadMapService.SizeOtherElement + RoadMapColumn.Spacing;

    /// <summary>Further down, the gate leaves room for the stars of the first level.</summary>
    const float PassedGate = 470;

    readonly CanvasGroup _canvasGroup = new();

    /// <summary>How much further down the map can be scrolled for the levels.</summary>
    public float Room { get; private set; }

    public RoadMapBlockerView Gate { get; private set; } = null!;

    /// <param name="factory">Makes the levels and the gate.</param>
    /// <param name="parent">The column of the levels, which gives it its place.</param>
    /// <param name="countBlocks">How many levels.</param>
    /// <param name="startLevel">The first one of the player's stage.</param>
    public void Initialize(RoadMapFactory factory, SceneObject parent, int countBlocks, int startLevel)
    {
        Object.Add(_canvasGroup);
        parent.Add(Object);
        Object.MoveToBack();
        Room = countBlocks > 0 ? Gap : 0;

        var lastLevel = startLevel - 1;
        for (var level = lastLevel; level > Math.Max(lastLevel - countBlocks, 0); level--)
        {
            var block = factory.CreateLevelBlock(Object, level, Data.Meta.RoadMapData.GetCountStars(level));
            block.Place = Place.Centre(block.Rect.Size, y: Gap + (lastLevel - level) * RoadMapService.SizeOtherElement);
            block.UpdateBlockView(lastLevel, level);
            block.UpdateBlockSize(lastLevel, level, force: true);
        }
        Gate = factory.CreateBlocker(Object);
        Gate.Place = Place.Centre(Gate.Rect.Size, y: countBlocks > 0 ? Gap / 2 : PassedGate);
    }

    /// <param name="time">In seconds.</param>
    public void FadeAway(float time) => _canvasGroup.TweenAlpha(0, time).Ease(Ease.InOutSine).LinkTo(this);
}
