using System.Numerics;
using Engine.Interface;
using Engine.Tweens;
using Kesh.Store.Purchases.Ui;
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

    /// <summary>The highest additional distance between the blocks of a column that would be shorter than the other one.</summary>
    const float MaxExtraSpacing = 16;

    /// <summary>The highest scale of the content in a wide window, and its minimum distance from the sides of the stage.</summary>
    const float MaxScale = 1.4f, MinMargin = 80;

    /// <summary>The share of the remaining height that is left free above the content.</summary>
    const float ShareAbove = 0.42f;

    /// <summary>The distance from the left column of a wide window to the right one.</summary>
    static readonly float ColumnStep = WideCardController.Size.X + 48;

    readonly CanvasGroup _background = new(), _contentGroup = new();
    readonly UIParticlesFlyElement _coins;

    readonly UiComponent _header, _content;

    protected override Vector2 BlocksStartOffset => new(-Width / 2, 0);

    /// <summary>The width of the content, which has two columns in a wide window.</summary>
    float Width => WindowShape.IsWide ? WideCardController.Size.X + ColumnStep : WideCardController.Size.X;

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
                Content = _content = new Area { With = [_contentGroup], Children = [_blocksContainer] },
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

    /// <summary>Lays out the blocks, and scales them up in a wide window to use its height.</summary>
    protected override void LayoutBlocks()
    {
        foreach (var block in Blocks.OfType<SingleRewardBlockController>())
            block.MakeTall();
        foreach (var card in Cards.Values.OfType<WideCardController>())
            card.Rect.Height = WideCardController.Size.Y;
        base.LayoutBlocks();
        var height = _blocksContainer.Rect.Height;
        var room = WindowShape.IsWide ? Canvas.DesignHeight - HeaderHeight - Bottom : 0;
        var scale = Math.Clamp(MathF.Min(room / MathF.Max(height, 1), (WindowShape.StageWidth - 2 * MinMargin) / Width), 1, MaxScale);
        var above = ShareAbove * MathF.Max(room - scale * height, 0);
        _blocksContainer.Place = Place.TopBar(height, above).HeldAt(0.5f, 1);
        _blocksContainer.Transform.LocalScale = new(scale);
        _content.Rect.Height = above + scale * height + Bottom;
        var headerWidth = scale * Width + 2 * Measures.Margin;
        // The header may still be moving to the width for an earlier shape of the window.
        Tween.EndAll(_header);
        if (_contentGroup.Alpha > 0)
            SetHeaderWidth(headerWidth);
        else
            ShowRearranged(headerWidth);
    }

    /// <summary>Fades in the content, which a purchase has faded out, and moves the header to its new width.</summary>
    void ShowRearranged(float headerWidth)
    {
        _contentGroup.FadeIn();
        Tween.Float(_header.Rect.Width, headerWidth, FadeSeconds, SetHeaderWidth).Real().Target(_header).LinkTo(this);
    }

    protected override float PlaceBlocks() => WindowShape.IsWide ? PlaceColumns() : base.PlaceBlocks();

    /// <summary>
    /// Places the blocks in two columns that end together, whatever is for sale. If there is little on the left, the last block on the
    /// right lies below both columns instead.
    /// </summary>
    /// <inheritdoc cref="PlaceBlocks"/>
    float PlaceColumns()
    {
        var shown = Blocks.Where(static block => block.Active && block.Cards.Any(static card => card.Active)).ToArray();
        StoreBlockBaseController[] left = [.. shown.Where(static block => block is not SingleRewardBlockController)];
        SingleRewardBlockController[] right = [.. shown.OfType<SingleRewardBlockController>()];
        var below = right.Length > 1 && HeightOf(left) <= HeightOf(right[..^1]) ? right[^1..] : [];
        right = right[..^below.Length];
        foreach (var block in below)
            block.MakeWide();
        var (start, height) = (BlocksStartOffset, MathF.Max(HeightOf(left), HeightOf(right)));
        PlaceColumn(left, start, height);
        PlaceColumn(right, start + new Vector2(ColumnStep, 0), height);
        PlaceColumn(below, start - new Vector2(0, height), HeightOf(below));
        return start.Y - height - HeightOf(below);
    }

    /// <summary>
    /// Places blocks below one another, and lets them fill a height: first with larger gaps, and then with higher cards.
    /// </summary>
    static void PlaceColumn(StoreBlockBaseController[] blocks, Vector2 start, float height)
    {
        var (gaps, missing) = (blocks.Length - 1, height - HeightOf(blocks));
        var spacing = gaps > 0 ? MathF.Min(missing / gaps, MaxExtraSpacing) : 0;
        var growing = blocks.SelectMany(static block => block.Cards).Where(static card => card is WideCardController && card.Active).ToArray();
        foreach (var card in growing)
            card.Rect.Height += (missing - gaps * spacing) / growing.Length;
        foreach (var block in blocks)
        {
            block.LayoutCards();
            block.Rect.AnchoredPosition = start;
            start.Y -= block.Rect.Height + spacing;
        }
    }

    static float HeightOf(IEnumerable<StoreBlockBaseController> blocks) => blocks.Sum(static block => block.Rect.Height);

    void SetHeaderWidth(float width) => _header.Place = Place.Column(width);
}
