using System.Numerics;
using Engine.Interface;
using Look;
using UI.Screens;

namespace PelkoWinStreak.View.Implementation;

partial class WinStreakScreen
{
    /// <summary>The width between the arrows on both sides. Two wheels fit into it in full size, and more are scaled down.</summary>
    const float RoomForWheels = 650;

    readonly Button _skipAnimationButton;
    readonly RisingArrows _arrows = new();
    readonly Row _wheelsRow = new() { Place = Place.Top(606, 0, Wheel.Height), Spacing = 20, With = [new ContentFitter { FitsWidth = true, FitsHeight = false }] };
    readonly TitleRibbon _newRecordLabel = new() { Key = "WinStreak.NewRecord", Place = Place.Top(1160, 592, 124), Active = false };
    readonly Text _best = new() { Tone = Tone.Text2, Place = Place.Top(1312, 900, 64), Active = false };
    Wheel[] _wheels = [];

    public WinStreakScreen()
    {
        Object.Add(new ScreenFade());
        Add(
            new Ground { LightAt = new(540, 800), IsCentred = true, TakesRays = true },
            _skipAnimationButton = new()
            {
                Children =
                [
                    new Area
                    {
                        Place = Place.Centre(Canvas.DesignWidth, Canvas.DesignHeight),
                        Children =
                        [
                            _arrows,
                            new Icon("streak") { Place = Place.Top(198, 344, 344) },
                            _wheelsRow,
                            new Heading { Key = "WinStreak.Wins", FontSize = 58, Tone = Tone.Text2, Place = Place.Top(1024, 900, 90) },
                            _newRecordLabel,
                            _best,
                            new Text { Key = "WinStreak.GoOn", Tone = Tone.Text2, Place = Place.Top(1706, 900, 64) },
                        ],
                    },
                ],
            });
    }

    /// <summary>Arrows in all colours that fly up on both sides of the screen.</summary>
    sealed class RisingArrows : UiComponent
    {
        const float Rise = 270, Width = 42;

        static readonly (float X, float Top, float Length)[] Places =
        [
            (74, 172, 126), (74, 422, 176), (178, 352, 206), (74, 732, 226), (178, 712, 146), (74, 1102, 276), (178, 1092, 196), (178, 1412, 126), (74, 1512, 186),
            (1006, 142, 116), (902, 372, 146), (1006, 362, 196), (902, 702, 196), (1006, 702, 266), (902, 1062, 126), (1006, 1102, 166), (902, 1322, 156), (1006, 1402, 236),
        ];

        // The factor has no divisor in common with the number of colours, so that all of them are used.
        readonly Image[] _arrows = [.. Places.Select(static (place, index) => ArrowAt(place, Birds.All[index * 5 % Birds.All.Count]))];

        public RisingArrows() => Add(_arrows);

        /// <summary>How far the arrows have flown up to their places, from 0 to 1.</summary>
        public float Risen
        {
            set
            {
                for (var i = 0; i < _arrows.Length; i++)
                    _arrows[i].Place = PlaceOf(Places[i], Rise * (1 - value));
            }
        }

        static Image ArrowAt((float X, float Top, float Length) place, ThemeColor color) => new()
        {
            // The cells of the tail and the head. A cell is as wide as the picture.
            Picture = new ArrowPicture(color, new Vector2(0, place.Length / Width), Vector2.Zero),
            Place = PlaceOf(place, 0),
        };

        static Place PlaceOf((float X, float Top, float Length) place, float below) => Place.At(place.X - Width / 2, place.Top + below, Width, place.Length + Width);
    }
}
