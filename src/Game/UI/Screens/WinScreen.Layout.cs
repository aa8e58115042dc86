using Common;
using Engine.Clips;
using Engine.Interface;
using Engine.Tweens;
using Look;
using UI.Components;
using UI.Components.BaseUIComponent;

namespace UI.Screens;

partial class WinScreen
{
    const float GlareSeconds = 0.7f, ArrivalSeconds = 0.5f;

    const float ButtonSpacing = 24;

    /// <summary>The scale of everything in the middle of a wide window.</summary>
    const float WideScale = 1.3f;

    readonly CanvasGroup _canvasGroup;

    // The flying arrows in the background of a tall window, and those of a wide one.
    readonly Volley _volley;
    readonly WideVolley _wideVolley;

    readonly CoinsCounterComponent _coinsCounter;
    readonly StarsCounterComponent _starsCounter;
    readonly HorizontalList _counters;
    readonly Button _homeButton, _continueButton;
    readonly AdRewardButton _adsButton;
    readonly Label _adsRewardButtonText = new ButtonText(), _adsRewardLaterText = new ButtonText();
    readonly UIElement _adsButtonAnimation, _continueButtonAnimation;

    /// <summary>The groups that <see cref="Arrange"/> places by the shape of the window.</summary>
    readonly UiComponent _middle, _prize, _report, _buttons, _stage;

    readonly UiComponent _rewardsBlock, _starsContainer, _trophy;

    readonly Text _title = new Headline { Key = "Win.WellDone", Place = Place.Top(54, 1000, 130) };
    readonly TextAnimationEffect _titleEffect;

    readonly Label _singleRewardText;
    readonly Tag _rewardMultiplierLabel = new() { Style = ColorStyleType.Blue, Place = Place.Top(-Tag.Height / 2, Tag.FittingWidth, Tag.Height) };
    readonly Star[] _starTransforms = [new(StarArch.SmallStar), new(StarArch.LargeStar), new(StarArch.SmallStar)];

    /// <summary>The glare that passes over the stars.</summary>
    readonly ClipPlayer _starsAnim;

    /// <summary>The hidden places for widgets of other features. <see cref="GetContainer"/> makes them visible.</summary>
    readonly UiComponent[] _widgetContainers;

    public WinScreen()
    {
        _canvasGroup = Object.Add(new ScreenFade()).Group;
        _starsAnim = Object.Add(new ClipPlayer { Clips = [new Clip("Glare", GlareSeconds).Number(ShineOnStars, (0, 0, Ease.Linear), (GlareSeconds, 1, Ease.Linear))] });
        var reward = new Gain("coin", "Win.Reward") { Children = [_rewardMultiplierLabel] };
        _singleRewardText = reward.Amount;
        _widgetContainers = [new Area { Name = "WinStreakWidgetContainer", Place = Place.Centre(Gain.Width, Gain.Height), Active = false, Children = [Gain.NewDividerAtLeft()] }];
        Object.Add(new WindowShape(Arrange));
        Add(
            _volley = new() { IsCentred = true, TakesRays = true },
            _wideVolley = new() { TakesRays = true },
            _middle = new Area
            {
                Children =
                [
                    new Area
                    {
                        Place = Place.Centre(Canvas.DesignWidth, Canvas.DesignHeight),
                        Children =
                        [
                            _prize = new Area
                            {
                                Children =
                                [
                                    _trophy = new Icon("trophy") { Place = Place.Top(0, 280, 280) },
                                    _starsContainer = new StarArch(Array.ConvertAll(_starTransforms, PlaceOf)) { Active = false },
                                ],
                            },
                            _report = new Area
                            {
                                Children =
                                [
                                    // After a win, the player's current level is already the next one.
                                    new Text { Place = Place.Top(0, 900, 60), Tone = Tone.Text2, With = [new WinScreenLevelNumberLabelComponent { Key = "Win.Level", ModifierValue = -1 }] },
                                    _title,
                                    _rewardsBlock = new Card
                                    {
                                        Place = Place.Top(208, 0, Gain.Height),
                                        With = [new HorizontalList(), new ContentFitter { FitsWidth = true, FitsHeight = false }],
                                        Children = [reward, .. _widgetContainers],
                                    },
                                ],
                            },
                        ],
                    },
                    _buttons = new Area
                    {
                        Children =
                        [
                            // Above "Continue", which is therefore in the same place whether there is a video or not.
                            _adsButtonAnimation = Appearing(
                                _adsButton = new(_adsRewardButtonText, new ButtonIcon("coin")),
                                Place.Top(-PillButton.Small.Y - ButtonSpacing, PillButton.Medium.X, PillButton.Small.Y)),
                            _continueButtonAnimation = Appearing(_continueButton = new PillButton { Key = "Win.Continue", TakesEscape = true, TakesEnter = true }, Place.Centre(PillButton.Medium)),
                        ],
                    },
                ],
            },
            _stage = new Area
            {
                Children =
                [
                    _counters = new()
                    {
                        Spacing = 52,
                        Children =
                        [
                            _coinsCounter = new(),
                            _starsCounter = new(),
                        ],
                    },
                    _homeButton = new SquareButton("home"),
                ],
            },
            new UIParticlesFlyElement(_coinsCounter) { Source = reward.Icon });
        // The reward is also shown while the button is cooling down, to explain what the time left is for.
        _adsButton.CoolingDown.Add(_adsRewardLaterText);
        _adsRewardLaterText.Object.MoveToBack();
        _adsButtonAnimation.Active = false;
        _title.Add(_titleEffect = new(_title));
    }

    protected override void OnCreated() =>
        Tween.Float(0, 1, ArrivalSeconds, share => _volley.Arrived = _wideVolley.Arrived = share).Ease(Ease.OutCubic).Real().LinkTo(this);

    void Arrange(bool isWide)
    {
        (_volley.Active, _wideVolley.Active) = (!isWide, isWide);
        var scale = isWide ? WideScale : 1;
        (_middle.Place, _middle.Transform.LocalScale) = (Place.FillScaled(scale), new(scale));
        _prize.Place = Place.TopBar(StarArch.Height, isWide ? 466 : 478);
        _report.Place = Place.TopBar(394, isWide ? 778 : 1076);
        _buttons.Place = isWide ? Place.Centre(PillButton.Medium, y: 466) : Place.Bottom(114, PillButton.Medium);
        _stage.Place = WindowShape.Stage;
        _counters.Enabled = !isWide;
        _counters.Place = isWide ? Place.Fill() : Place.TopBar(CounterPill.Height, 69, sides: 54);
        _coinsCounter.Place = isWide ? WideCorners.Coins : Place.Centre(330, CounterPill.Height);
        _starsCounter.Place = isWide ? WideCorners.LeftCounter : Place.Centre(280, CounterPill.Height);
        _homeButton.Place = isWide ? WideCorners.RightButton : Place.At(928, 49, SquareButton.Size);
    }

    /// <summary>Creates the empty place of a star, with the star in it.</summary>
    static UiComponent PlaceOf(Star star) => new Star { IsLit = false, Place = Place.Centre(star.Rect.Size), Children = [star] };

    static UIElement Appearing(Button button, Place place)
    {
        UIShowHideAnimation[] movements = [new ScaleShowHideAnimationDefault(), new FadeShowHideAnimationDefault()];
        return new()
        {
            Place = place,
            With = [new CanvasGroup()],
            Animation = new MergedShowHideAnimation { AnimationSequenceIn = movements, AnimationSequenceOut = movements },
            Children = [button],
        };
    }

    void ShineOnStars(float share)
    {
        foreach (var star in _starTransforms)
            star.Shine = share;
    }
}
