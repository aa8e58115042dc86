using Engine.Interface;
using Look;

namespace UI.Store;

/// <summary>
/// A button that shows a price, and beside it the price before a discount, struck through. As long as it has no price, it is grey with
/// moving dots, but can be clicked to ask the store again.
/// </summary>
public sealed class PriceButton : PillButton
{
    const float ScaleBefore = 0.65f;

    readonly WaitingDots _dots = new() { Place = Place.Centre(120, 40) };

    /// <param name="text">The components before the price.</param>
    public PriceButton(params ReadOnlySpan<UiComponent> text)
    {
        Style = ColorStyleType.Green;
        PriceBefore.Add(new StrikeThrough(PriceBefore) { Color = Colors.Ink });
        AddContent([.. text, PriceBefore, Price, _dots]);
    }

    public Label Price { get; } = new ButtonText();
    public Label PriceBefore { get; } = new ButtonText { Scale = ScaleBefore, Active = false };

    private protected override bool LooksUsable => base.LooksUsable && !IsWaiting;

    bool IsWaiting => Price.Text.Length == 0;

    protected override void OnFrame() => (_dots.Active, Price.Active) = (IsWaiting, !IsWaiting);
}
