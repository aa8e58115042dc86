using System.Numerics;
using Engine.Interface;

namespace UI.RoadMap;

/// <summary>
/// Holds the levels of the road map, the first child on top, and behind them the progress line. It ends so far below the first
/// level of the stage, and above the last one, that either can stand in the middle of the view.
/// </summary>
public sealed class RoadMapColumn : LayoutGroup, IPreferredSize
{
    /// <summary>The height of a level, and the room between two things.</summary>
    public const float LevelHeight = 200, Spacing = RoadMapService.SizeOtherElement - LevelHeight;

    /// <summary>The lowest level stands a little apart from the others.</summary>
    const float LowestApart = RoadMapService.SizeFirstElement - RoadMapService.SizeOtherElement;

    /// <summary>From the uppermost thing, a level of the next stage, to the middle of this stage's last level.</summary>
    const float AboveLastLevel = RoadMapService.SliderTopOffset + RoadMapService.SizeOtherElement;

    float _overhang;

    public Vector2 PreferredSize
    {
        get
        {
            var height = Things.Sum(static thing => thing.Rect.Height + Spacing) - Spacing + LowestApart;
            return new(Rect.Width, Top + height + Bottom);
        }
    }

    float HalfView => Object.Parent!.Rect.Height / 2;
    float Top => HalfView - AboveLastLevel + Overhang;

    /// <summary>How far the column goes on above the view when the last level is in the middle. Then it fades at the view's edge, as above any other level.</summary>
    float Overhang => AboveLastLevel > HalfView ? AboveLastLevel - HalfView + Object.Parent!.Get<ScrollView>()!.SoftEdge : 0;

    float Bottom => MathF.Max(0, HalfView - LevelHeight / 2) + (Object.Find<RoadMapFakeLevels>()?.Room ?? 0);

    /// <summary>The levels of the player's stage and those beyond the next gate, with that gate.</summary>
    IEnumerable<UiComponent> Things =>
        Object.Children.Select(static child => child.Get<UiComponent>()!).Where(static child => child is RoadMapLevelBlockView or RoadMapBlockerView);

    protected override void Arrange()
    {
        // In a view of another height the same level stays in the middle.
        Rect.AnchoredPosition += new Vector2(0, Overhang - _overhang);
        _overhang = Overhang;

        var lowestMiddle = Bottom + LevelHeight / 2;
        if (Object.Find<RoadMapProgressLine>() is { } line)
            line.Place = Place.Fill(top: Top, bottom: line.ComesFromBelow ? 0 : lowestMiddle);
        if (Object.Find<RoadMapFakeLevels>() is { } before)
            before.Place = Place.Bottom(lowestMiddle, 0, 0);
        var (y, lowest) = (Top, Things.LastOrDefault());
        foreach (var thing in Things)
        {
            if (thing == lowest)
                y += LowestApart;
            var size = thing.Rect.Size;
            thing.Place = Place.Top(y, size);
            y += size.Y + Spacing;
        }
    }
}
