using Engine;
using Engine.Interface;
using Engine.Tweens;
using Look;
using SkiaSharp;

namespace Services.Ads;

/// <summary>Birds on a log at the lake that watch a screen. They nod one after the other.</summary>
sealed class LakeCinema : UiComponent
{
    const float Height = 452, LogTop = 380, BelowLogTop = 10;

    // In seconds.
    const float Nod = 0.18f, FirstNod = 0.6f, NodStep = 0.3f;
    const float NodDegrees = -9;

    /// <summary>The birds of the audience, from left to right.</summary>
    static readonly (string Name, float X, float Size)[] Audience = [("robin", 27, 162), ("kingfisher", 150, 195), ("swallow", 298, 160)];

    readonly Icon[] _birds = Array.ConvertAll(Audience, static bird => new Icon($"birds/{bird.Name}")
    {
        // A bird turns around the point where it sits.
        Place = Place.At(bird.X, LogTop + BelowLogTop - bird.Size, bird.Size, bird.Size).HeldAt(0.45f, 0),
    });

    public LakeCinema()
    {
        Place = Place.TopBar(Height);
        Object.Add(new Mask { CornerRadius = DesignToken.At("radius.card") });
        Add(new Shore());
        Add(_birds);
        Add(new Log());
    }

    protected override void OnStarted()
    {
        foreach (var (index, bird) in _birds.Index())
            bird.Transform.TweenLocalRotation(Maths.FromEuler(new(0, 0, NodDegrees)), Nod).Ease(Ease.InOutSine).Loops(2, LoopKind.BackAndForth)
                .Delay(FirstNod + index * NodStep).Real().LinkTo(this);
    }

    /// <summary>Draws the lake and the screen in front of it.</summary>
    sealed class Shore : Graphic
    {
        const float WaterTop = 300, GlintWidth = 4, PostTop = 270, PostHeight = 150, PostWidth = 16, FrameWidth = 14, ScreenRadius = 22;

        static readonly SKRect Screen = new(456, 80, 760, 274);
        static readonly ThemeColor Sky = Tone("sky", 0), Hill = Tone("hills", 2), Water = Tone("water", 0);
        static readonly ThemeColor Moon = ThemeColor.At("scene", "disc"), Halo = ThemeColor.At("scene", "halo"), Glint = ThemeColor.At("scene", "glint");

        /// <summary>The light on the water, as horizontal lines.</summary>
        static readonly (float Left, float Right, float Y)[] Glints = [(36, 140, 334), (466, 652, 346), (560, 640, 404), (726, 790, 328)];

        static readonly SKPath Hills = SKPath.ParseSvgPathData("M0 243C110 222 180 196 290 197C420 198 480 216 590 202C690 190 740 216 808 238V320H0Z");
        static readonly SKPath Play = SKPath.ParseSvgPathData("M576 140Q576 132 583 136L651 172Q657 177 651 182L583 218Q576 222 576 214Z");

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            canvas.FillRounded(SKRect.Create(size), 0, Sky.Now);
            canvas.FillCircle(100, 92, 62, Halo.Now);
            canvas.FillCircle(100, 92, 40, Moon.Now);
            canvas.FillPath(Hills, Hill.Now);
            canvas.FillRounded(new(0, WaterTop, size.Width, size.Height), 0, Water.Now);
            foreach (var (left, right, y) in Glints)
                canvas.DrawStroke(left, y, right, y, GlintWidth, Glint.Now);
            foreach (var x in (ReadOnlySpan<float>)[510, 690])
                canvas.FillRounded(SKRect.Create(x, PostTop, PostWidth, PostHeight), PostWidth / 3, Log.Shaded);
            canvas.FillRounded(SKRect.Inflate(Screen, FrameWidth, FrameWidth), ScreenRadius + FrameWidth, Theme.GroundDeep.Dark);
            canvas.FillSplit(Screen, ScreenRadius, Theme.Text.Dark, Theme.GroundDeep.Light);
            canvas.FillPath(Play, Theme.Ground.Dark);
        }

        static ThemeColor Tone(string name, int index) => new(DesignToken.At("scene.dark")[name][index], DesignToken.At("scene.light")[name][index]);
    }

    /// <summary>Draws the log on which the birds sit.</summary>
    sealed class Log : Graphic
    {
        public static readonly Color Shaded = Color.Lerp(Wood.Dark, Color.Black, 0.25f);

        static readonly SKRect Trunk = new(14, LogTop, 452, LogTop + 46);

        static ThemeColor Wood => ThemeColor.At("scene", "cattail");

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            foreach (var x in (ReadOnlySpan<float>)[50, 384])
                canvas.FillRounded(SKRect.Create(x, Trunk.Bottom - 6, 22, 60), 6, Color.Lerp(Shaded, Color.Black, 0.2f));
            canvas.FillSplitLevel(Trunk, Trunk.Height / 2, Wood.Dark, Shaded);
            canvas.FillCircle(438, Trunk.MidY, Trunk.Height / 2, Wood.Light);
            canvas.FillCircle(438, Trunk.MidY, Trunk.Height / 4, Wood.Dark);
        }
    }
}
