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

    readonly EmberVolley _volley;
    readonly EventRewardInfoComponent _rewardInfoComponent;
    readonly ShareRewardViewComponent _shareRewardViewComponent;
    readonly EventCurrentPrizeInfoComponent _sharedPrize = new();
    readonly Text _share = new() { Tone = Tone.Accent };
    readonly CoinsCounterComponent _coinsCounter = new() { LeadsToStore = false, Place = Place.At(54, 69, 294, CounterPill.Height) };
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
        Add(_volley = new EmberVolley
        {
            TakesRays = true,
            Children =
            [
                new Area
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
                        new Text { Key = "Lava.Won.Line", Tone = Tone.Text2, Place = Place.Top(1098, 900, 60) },
                        title,
                        new LavaFacts(("coin", new Text { With = [_sharedPrize] }, "Lava.Prize"), ("feather", winners, "Lava.Won.Top"), ("coin", _share, "Lava.Won.Share"))
                        {
                            Place = Place.At(60, 1324, 960, 176),
                        },
                        _continueButton = new PillButton { Key = "Lava.Take", TakesEnter = true, Place = Place.At(230, 1576, 620, 164) },
                    ],
                },
                new Area { Place = Place.Column(), Children = [_coinsCounter] },
            ],
        }, _coins = new(_coinsCounter));
    }
}
