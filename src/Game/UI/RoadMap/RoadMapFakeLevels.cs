using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tweens;

namespace UI.RoadMap;

/// <summary>
/// The part of the road map below the player's stage, as long as the gate there is closed. Players can play on above a closed gate.
/// This part shows the gate, and while that opens, also the last levels of the previous stage, which can't be clicked. Its origin is
/// the middle of the first level above it.
/// </summary>
public sealed class RoadMapFakeLevels : UiComponent
{
    /// <summary>
    /// The distance from the first level of a stage down to the last level of the previous one, with the gate in between.
    /// </summary>
    const float Gap = RoadMapService.SizeOtherElement + RoadMapColumn.Spacing;

    /// <summary>
    /// The distance from the first level down to a gate without levels below it. It leaves room for the first level's stars.
    /// </summary>
    const float LoneGateDistance = 470;

    readonly CanvasGroup _canvasGroup = new();

    /// <summary>How much further down the map can be scrolled to show the levels.</summary>
    public float Room { get; private set; }

    public RoadMapBlockerView Gate { get; private set; } = null!;

    /// <param name="factory">Creates the levels and the gate.</param>
    /// <param name="parent">The column of the levels, which also arranges this part.</param>
    /// <param name="countBlocks">The number of levels of the previous stage to show.</param>
    /// <param name="startLevel">The first level of the player's stage.</param>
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
            // The levels look as they did before the last of them was won.
            block.UpdateBlockView(lastLevel, level);
            block.UpdateBlockSize(lastLevel, level, force: true);
        }
        Gate = factory.CreateBlocker(Object);
        Gate.Place = Place.Centre(Gate.Rect.Size, y: countBlocks > 0 ? Gap / 2 : LoneGateDistance);
    }

    /// <param name="time">In seconds.</param>
    public void FadeAway(float time) => _canvasGroup.TweenAlpha(0, time).Ease(Ease.InOutSine).LinkTo(this);
}
