using System.Numerics;
using Engine.Interface;

namespace UI.RoadMap;

/// <summary>
/// Arranges the levels of the road map from top to bottom, in front of the progress line. The space at both ends lets the player
/// scroll the first and the last level of the stage to the middle of the view.
/// </summary>
public sealed class RoadMapColumn : LayoutGroup, IPreferredSize
{
    /// <summary>The height of a level, and the space between two elements.</summary>
    public const float LevelHeight = 200, Spacing = RoadMapService.SizeOtherElement - LevelHeight;

    /// <summary>The additional space above the lowest level.</summary>
    const float LowestApart = RoadMapService.SizeFirstElement - RoadMapService.SizeOtherElement;

    /// <summary>
    /// The distance from the middle of the stage's last level to the top of the uppermost element. In between are the first levels
    /// of the next stage, and the gate, which has no height of its own.
    /// </summary>
    const float AboveLastLevel = LevelHeight / 2 + Spacing + RoadMapService.FutureBlocksCount * RoadMapService.SizeOtherElement;

    /// <summary>The scroll offset of the stage's last level at the previous <see cref="Arrange"/>.</summary>
    float _lastLevelOffsetBefore;

    public Vector2 PreferredSize
    {
        get
        {
            var height = Elements.Sum(static element => element.Rect.Height + Spacing) - Spacing + LowestApart;
            return new(Rect.Width, Top + height + Bottom);
        }
    }

    float HalfView => Object.Parent!.Rect.Height / 2;

    /// <summary>The height over which the view fades at its edges.</summary>
    float SoftEdge => Object.Parent!.Get<ScrollView>()!.SoftEdge;

    /// <summary>
    /// The height that the column lacks above the last level to scroll that to the middle of the view. In a view 2600 high, half a
    /// view is 1300, and the elements above the level have 1100, so 200 are missing. In a low view, this is negative.
    /// </summary>
    float MissingHeight => HalfView - AboveLastLevel;

    /// <summary>
    /// The space above the uppermost element: the missing height, or if none is missing, enough to keep the element out of the soft
    /// edge.
    /// </summary>
    float Top => MissingHeight >= 0 ? MissingHeight : SoftEdge;

    /// <summary>The space below the lowest level. While a gate opens, the levels of the previous stage are in it.</summary>
    float Bottom => MathF.Max(0, HalfView - LevelHeight / 2) + (Object.Find<RoadMapFakeLevels>()?.Room ?? 0);

    /// <summary>The levels of the player's stage, the gate behind them, and the first levels of the next stage.</summary>
    IEnumerable<UiComponent> Elements =>
        Object.Children.Select(static child => child.Get<UiComponent>()!).Where(static child => child is RoadMapLevelBlockView or RoadMapBlockerView);

    protected override void Arrange()
    {
        // This scroll offset shows the last level in the middle of the view. When the height of the view changes, the offsets of all
        // levels change by as much, so scrolling by the difference keeps any level in the middle.
        var lastLevelOffset = Top - MissingHeight;
        Rect.AnchoredPosition += new Vector2(0, lastLevelOffset - _lastLevelOffsetBefore);
        _lastLevelOffsetBefore = lastLevelOffset;

        var lowestMiddle = Bottom + LevelHeight / 2;
        if (Object.Find<RoadMapProgressLine>() is { } line)
            line.Place = Place.Fill(top: Top, bottom: line.ComesFromBelow ? 0 : lowestMiddle);
        if (Object.Find<RoadMapFakeLevels>() is { } fakeLevels)
            fakeLevels.Place = Place.Bottom(lowestMiddle, 0, 0);
        var (y, lowest) = (Top, Elements.LastOrDefault());
        foreach (var element in Elements)
        {
            if (element == lowest)
                y += LowestApart;
            var size = element.Rect.Size;
            element.Place = Place.Top(y, size);
            y += size.Y + Spacing;
        }
    }
}
