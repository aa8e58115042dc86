using Engine.Interface;
using Look;

namespace UI.Store;

/// <summary>A button that shows a price, and beside it the price before a discount, struck through.</summary>
public sealed class PriceButton : PillButton
{
    const float ScaleBefore = 0.65f;

    public PriceButton()
    {
        Style = ColorStyleType.Green;
        PriceBefore.Add(new StrikeThrough(PriceBefore) { Color = Colors.Ink });
        AddContent(PriceBefore, Price);
    }

    public Label Price { get; } = new ButtonText();
    public Label PriceBefore { get; } = new ButtonText { Scale = ScaleBefore, Active = false };
}
