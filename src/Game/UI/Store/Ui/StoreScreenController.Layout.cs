using System.Numerics;
using Engine.Interface;
using Look;
using UI.Components;
using UI.Screens;
using UI.Store.Rewards;

namespace UI.Store.Ui;

partial class StoreScreenController
{
    const float HeaderHeight = 196, CounterWidth = 320, CounterY = 70;

    /// <summary>Room below the last card, where a banner may stand.</summary>
    const float Bottom = 120;

    readonly CanvasGroup _background = new();
    readonly UIParticlesFlyElement _coins;

    protected override Vector2 BlocksStartOffset => new(-WideCard.Size.X / 2, 0);

    public StoreScreenController()
    {
        var counter = new CoinsCounterComponent { LeadsToStore = false, Place = Place.UpperRight(Measures.Margin, CounterY, CounterWidth, CounterPill.Height) };
        Object.Add(_background);
        Object.Add(new PauseController());
        _closeButton.Place = Place.At(Measures.Margin, 48, SquareButton.Size);
        Add(
            new Ground { TakesRays = true },
            new ScrollView
            {
                Place = Place.Fill(top: HeaderHeight),
                SoftEdge = Measures.SoftEdge,
                Content = new VerticalList { Padding = new(0, 0, 0, Bottom), Children = [_blocksContainer] },
            },
            new Area
            {
                Place = Place.Column(),
                Children =
                [
                    _closeButton,
                    new Title { Key = "Store.Title", Place = Place.Top(62, 360, 76) },
                    counter,
                ],
            },
            new RewardBoosterPanel(fromBottom: 140),
            _coins = new(counter),
            _waitWindow);
    }
}
