using Engine.Clips;
using Engine.Interface;
using Engine.Tweens;
using Look;
using UI.Components;
using UI.Popups;
using UI.Store;

namespace PelkoPiggyBank;

partial class PiggyBankScreen
{
    const float Height = 1267, BarWidth = 758, CoinSize = 108, PaleOpacity = 0.55f;

    static readonly Place PigPlace = Place.Top(188, PiggyBlinkAnimation.Size);

    readonly CanvasGroup _reach = new();
    readonly Button _closeButton = new CloseButton(), _infoButton = new InfoButton();
    readonly Button _breakButton;
    readonly Image _pig = new Icon("piggy") { Place = PigPlace };
    readonly UiComponent _emptyCoin = CoinAbove(), _semiFullCoin = CoinAbove();
    readonly UiComponent[] _fullCoins = [Pile(-335, 2, 1), Pile(335, 3, 2, 1), CoinAbove()];
    readonly Text _current = new Number(), _minimum = new Caption(), _maximum = new Caption(), _price = new ButtonText();
    readonly UiComponent _minimumPlace, _minimumDone = new Icon("check", 36), _maximumDone = new Icon("check", 36);
    readonly Text _description = new Body { Place = Place.Top(930, 760, 104), Tone = Tone.Text2 };
    readonly Text _fullLabel = new Heading { Key = "PiggyBank.Full", Place = Place.Top(940, 760, 80), Tone = Tone.Accent };
    readonly RectProgressBar _progressBar = new() { Place = Place.Top(796, BarWidth, Gauge.Height), Fill = new Gauge { Goal = RefMinRewardPosition } };
    readonly ClipPlayer _mainAnimation;

    public PiggyBankScreen()
    {
        Object.Add(_reach);
        var coin = _semiFullCoin.Transform;
        _mainAnimation = Object.Add(new ClipPlayer
        {
            Clips =
            [
                new Clip($"{PiggyBankState.Empty}", 0.4f).Scale(_emptyCoin.Transform, (0, 0.6f), (0.4f, 1, Ease.OutBack)),
                new Clip($"{PiggyBankState.SemiFull}", 0.4f).Scale(coin, (0, 0.6f), (0.4f, 1, Ease.OutBack)),
                new Clip($"{PiggyBankState.Full}", 0.5f).Scale(_pig.Transform, (0, 1), (0.25f, 1.04f), (0.5f, 1)),
            ],
        });
        Add(new PopupWindow(Height)
        {
            Content =
            [
                new TitleRibbon { Key = "PiggyBank.Title", Colors = ButtonColors.Piggy },
                _infoButton,
                _closeButton,
                new RoundCard { Material = Surface.Well, Place = Place.Top(582, 410, 40) },
                .. _fullCoins,
                _pig,
                new PiggyBlinkAnimation { Place = PigPlace },
                _emptyCoin,
                _semiFullCoin,
                new Row { Place = Place.Top(652, 760, 96), Spacing = 24, Children = [new Icon("coin", 96), _current] },
                _progressBar,
                new Area
                {
                    Place = Place.Top(864, BarWidth, 44),
                    Children =
                    [
                        _minimumPlace = new Area { Place = Place.At(BarWidth * RefMinRewardPosition - 75, 0, 150, 44), Children = [_minimum, _minimumDone] },
                        new Area { Place = Place.At(BarWidth - 95, 0, 95, 44), Children = [_maximum, _maximumDone] },
                    ],
                },
                _description,
                _fullLabel,
                _breakButton = new PillButton { Style = ColorStyleType.Green, Place = Place.Bottom(Popup.Padding, 600, 154), Content = [new Row { Spacing = 14, Children = [new ButtonText { Key = "PiggyBank.Break" }, _price] }] },
            ],
        });
    }

    /// <summary>A coin over the slot in the pig's back.</summary>
    static Icon CoinAbove() => new("coin") { Place = Place.Top(113, CoinSize, CoinSize, x: 57) };

    static Image Pile(float x, params int[] coinsInRows) => new() { Picture = new CoinPile(coinsInRows), Place = Place.Top(470, 190, 155, x) };
}
