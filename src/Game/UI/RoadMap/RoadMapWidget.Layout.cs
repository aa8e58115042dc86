using Engine.Assets;
using Engine.Interface;
using Look;

namespace UI.RoadMap;

[Template(ScreenNames.RoadMapWidget)]
partial class RoadMapWidget
{
    /// <summary>
    /// How large the column is shown. It has lengths of its own, in which all its positions are given: 400 from one level to
    /// the next are 230 on the screen.
    /// </summary>
    public const float Scale = 0.575f;

    /// <summary>It can be scrolled beside the screen's column too, however wide the window is.</summary>
    const float Sides = 3000;

    /// <summary>The length over which the map fades in a wide window. There it ends just below the stars of a level, which stay whole.</summary>
    const float WideSoftEdge = 60;

    readonly SquareButton _moveToCurrentLevelButton;

    public RoadMapWidget()
    {
        var column = new RoadMapColumn();
        RoadMapContainer = column.Object;
        var view = new ScrollView
        {
            Place = Place.FillScaled(Scale),
            Transform = { LocalScale = new(Scale) },
            Content = column,
            WheelStep = RoadMapService.SizeOtherElement,
            With = [ScrollHandler],
        };
        view.Object.Add(new RoadMapFade(view));
        view.Object.Add(new WindowShape(isWide => view.SoftEdge = (isWide ? WideSoftEdge : Measures.SoftEdge) / Scale));
        Add(
            new Area
            {
                Place = Place.Fill(left: -Sides, right: -Sides),
                Children = [view],
            },
            _moveToCurrentLevelButton = new SquareButton("back") { Place = Place.Bottom(60, SquareButton.Size, x: 390) });
        TurnButton(up: true);
    }
}
