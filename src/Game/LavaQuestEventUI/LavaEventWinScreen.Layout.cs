using Components.EventInformation.Results;
using Engine.Interface;
using LavaQuestEventUI.Components;
using LavaQuestEventUI.Components.EventInformation.Results;
using Look;
using UI.Components;

namespace LavaQuestEventUI;

partial class LavaEventWinScreen
{
    const float PlayerRadius = 142, CrownSize = 150, CountingSeconds = 0.7f;

    /// <summary>The scale of everything in the middle of a wide window, and how much higher the texts are there.</summary>
    const float WideScale = 1.3f, WideRise = 190;

    // The flying arrows in the background of a tall window, which hide those of a wide one.
    readonly EmberVolley _volley = new();
    readonly WideEmberVolley _wideVolley;

    /// <summary>The groups that <see cref="Arrange"/> places by the shape of the window.</summary>
    readonly UiComponent _middle, _report, _stage;

    readonly EventRewardInfoComponent _rewardInfoComponent;
    readonly ShareRewardViewComponent _shareRewardViewComponent;
    readonly EventCurrentPrizeInfoComponent _sharedPrize = new();
    readonly Text _share = new() { Tone = Tone.Accent };
    readonly CoinsCounterComponent _coinsCounter = new() { LeadsToStore = false };
    readonly UIParticlesFlyElement _coins;
    readonly Button _continueButton;

    public LavaEventWinScreen()
    {
        Text title = new Headline { Place = Place.Top(1150, 1000, 140) };
        Text winners = new() { Key = "Lava.Won.Alone" };       // replaced if others share the prize
        var others = new Area();
        var wholePrize = new Pill { Material = Surface.Inverted, Place = Place.Centre(Pill.FittingWidth, 64, y: 226), Children = [new Heading { Key = "Lava.Won.All", FontSize = 40 }] };
        Object.Add(new LavaScreenFade());
        Object.Add(_rewardInfoComponent = new() { Title = title, RewardAmount = _share, RewardAmountFormat = "+{0}", CountingSeconds = CountingSeconds });
        Object.Add(_shareRewardViewComponent = new()
        {
            PlayerViewTemplate = static () => new PlayerAvatarViewComponent(),
            InstancesParent = others,
            ShareViewRoot = others,
            SingleWinnerViewRoot = wholePrize,
            MessageLabel = winners,
        });
        Object.Add(new WindowShape(Arrange));
        Add(_wideVolley = new()
        {
            TakesRays = true,
            Children =
            [
                _volley,
                _middle = new Area
                {
                    Place = Place.Centre(Canvas.DesignWidth, Canvas.DesignHeight),
                    Children =
                    [
                        new Area
                        {
                            // The point around which the birds are placed.
                            Place = Place.At(540, 600, 0, 0),
                            Children =
                            [
                                new UserAvatarViewComponent { Avatar = { IsGold = true }, Place = Place.Centre(2 * PlayerRadius, 2 * PlayerRadius) },
                                new Icon("crown") { Place = Place.Centre(CrownSize, CrownSize, y: -PlayerRadius - 30) },
                                others,
                                wholePrize,
                            ],
                        },
                        _report = new Area
                        {
                            Children =
                            [
                                new Text { Key = "Lava.Won.Line", Tone = Tone.Text2, Place = Place.Top(1098, 900, 60) },
                                title,
                                new LavaFacts(("coin", new Text { With = [_sharedPrize] }, "Lava.Prize"), ("feather", winners, "Lava.Won.Top"), ("coin", _share, "Lava.Won.Share"))
                                {
                                    Place = Place.At(60, 1324, 960, 176),
                                },
                                _continueButton = new PillButton { Key = "Lava.Take", TakesEscape = true, TakesEnter = true, Place = Place.At(230, 1576, 620, 164) },
                            ],
                        },
                    ],
                },
                _stage = new Area { Children = [_coinsCounter] },
            ],
        }, _coins = new(_coinsCounter));
    }

    void Arrange(bool isWide)
    {
        _volley.Active = !isWide;
        var (scale, rise) = isWide ? (WideScale, WideRise) : (1, 0);
        _middle.Transform.LocalScale = new(scale);
        _report.Place = Place.Fill(top: -rise, bottom: rise);
        _stage.Place = WindowShape.Stage;
        _coinsCounter.Place = isWide ? WideCorners.Coins : Place.At(54, 69, 294, CounterPill.Height);
    }
}
