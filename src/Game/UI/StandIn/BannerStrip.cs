using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Interface;
using Look;
using PelkoKitWrapper.StandIn;

namespace UI.StandIn;

/// <summary>Takes the place of an advertising banner: a quiet picture of the game, chosen anew at each start.</summary>
[Template(LocalBanner.ViewKey)]
public sealed class BannerStrip : UiComponent
{
    const float Height = LocalBanner.Height, Spacing = 44, ArrowHeight = 56, IconSize = Height - 24;

    static readonly string[] Sitting = ["robin", "blue-tit", "kingfisher", "goldfinch", "owl"];

    static readonly Func<UiComponent>[] Pictures = [BirdsOnAReed, ArrowsInARow, SleepingPig, DriftingFeathers];

    static readonly PerGame<Func<UiComponent>> Chosen = new();

    readonly CanvasGroup _fadeGroup = new();

    public BannerStrip() : this(Chosen.Value ??= Pictures[(int)(App.Now.Ticks / TimeSpan.TicksPerSecond % Pictures.Length)]) { }

    /// <summary>Creates a banner with the picture at this index. Only tests choose the picture.</summary>
    public BannerStrip(int picture) : this(Pictures[picture]) { }

    BannerStrip(Func<UiComponent> makePicture)
    {
        Object.Add(_fadeGroup);
        Object.Add(new SceneTheme());
        Add(new Ground { Light = Theme.GroundDeep, Surface = Surface.Deep, TakesRays = true }, new Mask { Children = [makePicture()] });
    }

    public static int Count => Pictures.Length;

    protected override void OnCreated() => _fadeGroup.FadeIn();

    static Area BirdsOnAReed() => new()
    {
        Children =
        [
            new Card { Radius = 4, Material = Surface.Deep with { Color = Theme.Raised }, Place = Place.BottomBar(8, 10, sides: -10) },
            // Disabled, as these portraits aren't buttons.
            InARow([.. Sitting.Select(static bird => new Portrait(bird) { Enabled = false })]),
        ],
    };

    /// <summary>Shows as many arrows as fit beside the banner's buttons.</summary>
    static Row ArrowsInARow() => InARow([.. Birds.All.Take(4).Select(static bird => new Image { Picture = new ArrowPicture(bird, new(0, 0), new(2, 0)) })]);

    static Row SleepingPig() => InARow(new Icon("piggy-bank"), new Text("z"), new Heading("z"), new Title("Z"));

    /// <summary>Shows feathers, each at another angle between -40 and 50 degrees.</summary>
    static Row DriftingFeathers() => InARow([.. Enumerable.Range(0, 7).Select(static index => new Icon("feather") { Transform = { LocalEuler = new(0, 0, 47 * index % 90 - 40) } })]);

    /// <summary>Arranges the items in a row. Pictures are as high as fits, and keep their proportions.</summary>
    static Row InARow(params UiComponent[] items)
    {
        foreach (var item in items)
            if (item is not Text)
                item.Place = Place.Centre(item is Image { Picture: { } picture } ? picture.Size * (ArrowHeight / picture.Size.Y) : new Vector2(IconSize));
        return new() { Spacing = Spacing, Children = items };
    }
}
