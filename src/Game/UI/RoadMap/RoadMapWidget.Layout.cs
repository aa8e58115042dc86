using Engine.Assets;
using Engine.Interface;
using Look;

namespace UI.RoadMap;

[Template(ScreenNames.RoadMapWidget)]
partial class RoadMapWidget
{
    /// <summary>
    /// The scale at which the column is shown. Its positions are in its own units: 400 from one level to the next are 230 on the
    /// screen.
    /// </summary>
    public const float Scale = 0.575f;

    /// <summary>
    /// How far the scroll area extends on both sides, so that the map can be scrolled from anywhere in a wide window.
    /// </summary>
    const float Sides = 3000;

    /// <summary>
    /// The length over which the map fades in a wide window. It is so short that the stars of a level stay fully visible.
    /// </summary>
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
