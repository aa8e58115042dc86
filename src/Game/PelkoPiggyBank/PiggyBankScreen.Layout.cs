using Engine.Clips;
using Engine.Interface;
using Engine.Text;
using Engine.Tweens;
using Look;
using SkiaSharp;
using UI.Components;
using UI.Popups;
using UI.Store;

namespace PelkoPiggyBank;

partial class PiggyBankScreen
{
    const float Height = 1287, BarWidth = 758, CoinSize = 108;

    static readonly Place PigPlace = Place.Top(188, PiggyBlinkAnimation.Size);

    readonly CanvasGroup _group = new();
    readonly Button _closeButton = new CloseButton(), _infoButton = new InfoButton();
    readonly PriceButton _breakButton;
    readonly Image _pig = new Icon("piggy") { Place = PigPlace };
    readonly Image _coin = new Icon("coin") { Place = Place.Top(113, CoinSize, CoinSize, x: 57) };
    readonly UiComponent[] _piles = [Pile(-335, 463, coinsInRows: [2, 1]), Pile(309, 446, coinsInRows: [3, 2, 1])];
    readonly Text _current = new Number(), _minimum = new Caption(), _maximum = new Caption();
    readonly UiComponent _minimumRow, _minimumDone = Check(), _maximumDone = Check();
    readonly Text _description = new Body { Place = Place.Top(930, 760, 104), Tone = Tone.Text2 };
    readonly Text _fullLabel = new Heading { Key = "PiggyBank.Full", Place = Place.Top(940, 760, 80), Tone = Tone.Accent };
    readonly RectProgressBar _progressBar = new() { Place = Place.Top(796, BarWidth, Gauge.Height), Fill = new Gauge { Goal = RefMinRewardPosition } };
    readonly ClipPlayer _mainAnimation;

    public PiggyBankScreen()
    {
        Object.Add(_group);
        _mainAnimation = Object.Add(new ClipPlayer
        {
            Clips =
            [
                DropCoin(PiggyBankState.Empty),
                DropCoin(PiggyBankState.SemiFull),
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
                new Shadow { Place = Place.Top(574, 416, 44) },
                .. _piles,
                _pig,
                new PiggyBlinkAnimation { Place = PigPlace },
                _coin,
                new Row { Place = Place.Top(652, 760, 96), Spacing = 24, Children = [new Icon("coin", 96), _current] },
                _progressBar,
                new Area
                {
                    Place = Place.Top(864, BarWidth, 44),
                    Children =
                    [
                        _minimumRow = new Row { Place = Place.At(BarWidth * RefMinRewardPosition - 75, 0, 150, 44), Spacing = 4, Children = [_minimumDone, _minimum] },
                        new Row { Align = Align.Right, Spacing = 4, Children = [_maximumDone, _maximum] },
                    ],
                },
                _description,
                _fullLabel,
                _breakButton = new(new ButtonText { Key = "PiggyBank.Break" }) { Place = Place.Bottom(Popup.Padding, 600, 154) },
            ],
        });
    }

    Clip DropCoin(PiggyBankState state) => new Clip($"{state}", 0.4f).Scale(_coin.Transform, (0, 0.6f), (0.4f, 1, Ease.OutBack));

    static Icon Check() => new("check", 32) { Tone = Tone.Accent };

    static Image Pile(float x, float y, int[] coinsInRows) => new() { Picture = new CoinPile(coinsInRows), Place = Place.Top(y, 190, 152, x) };

    /// <summary>The pig's shadow on its ground.</summary>
    sealed class Shadow : Graphic
    {
        static readonly ThemeColor Shade = new(Theme.Well.Dark.Faded(0.6f), Theme.Well.Light);

        protected override void Draw(SKCanvas canvas, SKSize size) => canvas.FillOval(SKRect.Create(size), Shade.Now);
    }
}
