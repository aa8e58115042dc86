using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using Kesh.Extensions;
using Look;
using SkiaSharp;

namespace Services.Ads;

/// <summary>
/// The picture of the offer to remove advertisements: a sign blocks the way to the next level until it is knocked aside.
/// </summary>
sealed class LevelAfterLevel : UiComponent
{
    const float Height = 352, RailY = 232, SignSize = 170, SignRise = 130, SignDegrees = 9;

    /// <summary>The distance from either end of the picture to the middle of the level there.</summary>
    const float LevelFromEnd = 128;

    // In seconds.
    const float FirstPause = 0.6f, Knock = 0.3f, Run = 0.5f, Pulse = 0.12f;
    const float PulseScale = 1.12f;

    readonly Icon _sign = new("no-ads") { Place = Place.Top(RailY - SignSize / 2, SignSize, SignSize) };
    readonly UiComponent _beams = new Beams { Place = Place.Top(RailY - SignRise, 0, 0), Transform = { LocalScale = default } };
    readonly UiComponent _barbs = new Barbs { Place = Place.At(LevelFromEnd, RailY, 0, 0) }, _next;

    public LevelAfterLevel()
    {
        Place = Place.TopBar(Height);
        // The way leads from the last level that was won. In the first level there is none yet, so it leads to the second.
        var (next, top) = (Math.Max(Data.Meta.CurrentLevel.Value, 2), RailY - LevelBlockPicture.Side / 2);
        var blockMargin = LevelFromEnd - LevelBlockPicture.Side / 2;
        Add(new Well
        {
            Children =
            [
                new Rail { IsDone = true, Place = Place.TopBar(Rail.Width, RailY - Rail.Width / 2) },
                _barbs,
                NewLevel(next - 1, LevelBlockPicture.Done, Place.At(blockMargin, top, LevelBlockPicture.Side, LevelBlockPicture.Side)),
                _next = NewLevel(next, LevelBlockPicture.Of(ColorStyleType.Normal), Place.UpperRight(blockMargin, top, LevelBlockPicture.Side, LevelBlockPicture.Side)),
                _beams,
                _sign,
            ],
        });
    }

    protected override void OnStarted()
    {
        var distance = _next.Rect.LocalPosition.X - _barbs.Rect.LocalPosition.X;
        new TweenSequence()
            .Pause(FirstPause)
            .Append(_sign.Rect.TweenAnchoredY(_sign.Rect.AnchoredPosition.Y + SignRise, Knock).Ease(Ease.OutBack))
            .Join(_sign.Transform.TweenLocalRotation(Maths.FromEuler(new(0, 0, SignDegrees)), Knock))
            .Append(_beams.Transform.TweenScale(1, Knock).Ease(Ease.OutBack))
            .Append(_barbs.Rect.TweenAnchoredX(_barbs.Rect.AnchoredPosition.X + distance, Run).Ease(Ease.InOutCubic))
            .Append(_next.Transform.TweenScale(PulseScale, Pulse).Ease(Ease.OutQuad).Loops(2, LoopKind.BackAndForth))
            .Real().LinkTo(this);
    }

    static LevelBlock NewLevel(int level, LevelBlockPicture picture, Place place) => new()
    {
        Place = place,
        // Level blocks are buttons, but this one is only a picture.
        TakesRays = false,
        Body = { Picture = picture },
        Number = { Text = level.Grouped() },
        StarsPill = { Active = false },
    };

    /// <summary>Draws beams of light on both sides of the sign, once it is out of the way.</summary>
    sealed class Beams : Graphic
    {
        const float Width = 8;

        static readonly ThemeColor Gold = new(DesignToken.At("color.brand.goldLight"), DesignToken.At("color.brand.gold"));
        static readonly SKPath OneSide = SKPath.ParseSvgPathData("M103-45L129-62M116 0H154M107 45L134 61");

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            canvas.DrawLine(OneSide, Width, Gold.Now);
            canvas.Scale(-1, 1);
            canvas.DrawLine(OneSide, Width, Gold.Now);
        }
    }

    /// <summary>Draws the barbs that run along the way. They start hidden behind one level and end behind the next.</summary>
    sealed class Barbs : Graphic
    {
        const float Length = 27, Half = 28, Width = 10;

        static readonly SKPath Shape = Pen.MakeBarbs(count: 3, Length, Half, Length);

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            // The tip of the middle one is at the position of this component.
            canvas.Translate(-2 * Length, 0);
            canvas.DrawLine(Shape, Width, ButtonColors.Of(ColorStyleType.Normal).Face);
        }
    }
}
