using System.Numerics;
using Engine.Interface;
using Kesh.Store.Purchases.Ui;
using Kesh.Store.Ui;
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

    const float BetweenColumns = 48;

    readonly CanvasGroup _background = new();
    readonly UIParticlesFlyElement _coins;

    readonly UiComponent _header;

    protected override Vector2 BlocksStartOffset => new(-Width / 2, 0);
    protected override float ColumnStep => WideCard.Size.X + BetweenColumns;

    /// <summary>A wide window has room for two columns.</summary>
    float Width => WindowShape.IsWide ? WideCard.Size.X + ColumnStep : WideCard.Size.X;

    public StoreScreenController()
    {
        var counter = new CoinsCounterComponent { LeadsToStore = false, Place = Place.UpperRight(Measures.Margin, CounterY, CounterWidth, CounterPill.Height) };
        Object.Add(_background);
        Object.Add(new PauseController());
        Object.Add(new WindowShape(Arrange));
        _closeButton.Place = Place.At(Measures.Margin, 48, SquareButton.Size);
        Add(
            new Ground { TakesRays = true },
            new ScrollView
            {
                Place = Place.Fill(top: HeaderHeight),
                SoftEdge = Measures.SoftEdge,
                Content = new VerticalList { Padding = new(0, 0, 0, Bottom), Children = [_blocksContainer] },
            },
            _header = new Area
            {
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

    /// <summary>What is sold three in a row gets a column of its own.</summary>
    protected override int ColumnOf(StoreBlockBaseController block) =>
        WindowShape.IsWide && block is GridStoreBlockController { ColumnsCount: > 1 } ? 1 : 0;

    void Arrange(bool isWide)
    {
        _header.Place = Place.Column(Width + 2 * Measures.Margin);
        LayoutBlocks();
    }
}
