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
    /// The height of the elements above the middle of the stage's last level: the gate and the first levels of the next stage.
    /// </summary>
    const float AboveLastLevel = RoadMapService.SliderTopOffset + RoadMapService.SizeOtherElement;

    float _lastOverhang;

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

    /// <summary>Whether the elements above the last level need more than half of the view.</summary>
    bool HasOverhang => AboveLastLevel > HalfView;

    /// <summary>
    /// The space above the uppermost element. Together with the elements above the last level, it fills half of the view. If these
    /// alone need more than that, it only keeps the uppermost one out of the soft edge.
    /// </summary>
    float Top => HasOverhang ? SoftEdge : HalfView - AboveLastLevel;

    /// <summary>How far the column extends above the view when the last level is in the middle.</summary>
    float Overhang => HasOverhang ? AboveLastLevel - HalfView + SoftEdge : 0;

    float Bottom => MathF.Max(0, HalfView - LevelHeight / 2) + (Object.Find<RoadMapFakeLevels>()?.Room ?? 0);

    /// <summary>The levels of the player's stage, the gate behind them, and the first levels of the next stage.</summary>
    IEnumerable<UiComponent> Elements =>
        Object.Children.Select(static child => child.Get<UiComponent>()!).Where(static child => child is RoadMapLevelBlockView or RoadMapBlockerView);

    protected override void Arrange()
    {
        // Keeps the same level in the middle when the height of the view changes.
        Rect.AnchoredPosition += new Vector2(0, Overhang - _lastOverhang);
        _lastOverhang = Overhang;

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
