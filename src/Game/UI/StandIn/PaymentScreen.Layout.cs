using Engine.Interface;
using Look;
using UI.Popups;

namespace UI.StandIn;

partial class PaymentScreen
{
    const float PriceHeight = 120;

    readonly PopupWindow _window;
    readonly Text _price = new Number();
    readonly Button _buy = new PillButton { Key = "Payment.Buy", Style = ColorStyleType.Green, IsCostly = true };
    readonly Button _leave = new PillButton { Key = "Confirm.NotNow", Style = ColorStyleType.Replay, TakesEscape = true };

    public PaymentScreen()
    {
        Add(_window = new()
        {
            Content = [new TitleRibbon { Key = "Payment.Title" }],
            Rows =
            [
                // The price is struck through, because nothing is charged.
                new Area { Place = Place.TopBar(PriceHeight), Children = [_price, new StrikeThrough(_price)] },
                new Sentence { Key = "Payment.Description" },
                new ButtonPair(_leave, _buy, PillButton.Medium.Y),
            ],
        });
        _buy.Clicked += () => _answer.TrySetResult(true);
        _leave.Clicked += () => _answer.TrySetResult(false);
    }
}
