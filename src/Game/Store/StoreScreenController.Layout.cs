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
    const float HeaderHeight = 196, CounterWidth = 294, CounterY = 70;

    /// <summary>The room below the last card, where a banner may be.</summary>
    const float Bottom = 120;

    const float BetweenColumns = 48;

    /// <summary>The highest scale of the content in a wide window, and its minimum distance from the sides of the stage.</summary>
    const float MaxScale = 1.4f, MinMargin = 80;

    /// <summary>The share of the remaining height that is left free above the content.</summary>
    const float ShareAbove = 0.42f;

    readonly CanvasGroup _background = new();
    readonly UIParticlesFlyElement _coins;

    readonly UiComponent _header, _content;

    protected override Vector2 BlocksStartOffset => new(-Width / 2, 0);
    protected override float ColumnStep => WideCard.Size.X + BetweenColumns;
    protected override float MaxExtraSpacing => 16;

    /// <summary>The width of the content, which has two columns in a wide window.</summary>
    float Width => WindowShape.IsWide ? WideCard.Size.X + ColumnStep : WideCard.Size.X;

    public StoreScreenController()
    {
        var counter = new CoinsCounterComponent { LeadsToStore = false, Place = Place.UpperRight(Measures.Margin, CounterY, CounterWidth, CounterPill.Height) };
        Object.Add(_background);
        Object.Add(new PauseController());
        Object.Add(new WindowShape(_ => LayoutBlocks()));
        _closeButton.Place = Place.At(Measures.Margin, 48, SquareButton.Size);
        Add(
            new Ground { TakesRays = true },
            new ScrollView
            {
                Place = Place.Fill(top: HeaderHeight),
                SoftEdge = Measures.SoftEdge,
                Content = _content = new Area { Children = [_blocksContainer] },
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

    /// <summary>The column of a block. In a wide window, blocks with several cards in a row have a column of their own.</summary>
    protected override int ColumnOf(StoreBlockBaseController block) =>
        WindowShape.IsWide && block is GridStoreBlockController { ColumnsCount: > 1 } ? 1 : 0;

    /// <summary>Lays out the blocks, and scales them up in a wide window to use its height.</summary>
    protected override void LayoutBlocks()
    {
        base.LayoutBlocks();
        var height = _blocksContainer.Rect.Height;
        var room = WindowShape.IsWide ? Canvas.DesignHeight - HeaderHeight - Bottom : 0;
        var scale = Math.Clamp(MathF.Min(room / MathF.Max(height, 1), (WindowShape.StageWidth - 2 * MinMargin) / Width), 1, MaxScale);
        var above = ShareAbove * MathF.Max(room - scale * height, 0);
        _blocksContainer.Place = Place.TopBar(height, above).HeldAt(0.5f, 1);
        _blocksContainer.Transform.LocalScale = new(scale);
        _content.Rect.Height = above + scale * height + Bottom;
        _header.Place = Place.Column(scale * Width + 2 * Measures.Margin);
    }
}
