using Engine.Interface;
using Look;
using UI.Components;

namespace UI.StandIn;

partial class PaymentScreen
{
    const float ButtonWidth = 392, ButtonHeight = 150, FromMiddle = 208;

    readonly CanvasGroup _group = new();
    readonly Popup _popup;
    readonly Text _price;
    readonly Button _buy, _leave;

    public PaymentScreen()
    {
        Object.Add(_group);
        Add(
            new Scrim(),
            _popup = new(height: 620)
            {
                Children =
                [
                    new TitleRibbon { Key = "Payment.Title" },
                    _price = new Number { Place = Place.Top(116, 700, 120) },
                    new StrikeThrough(_price) { Place = Place.Top(116, 700, 120) },
                    new Body { Key = "Payment.Description", Place = Place.Top(256, 760, 110) },
                    _leave = new PillButton
                    {
                        Key = "Payment.Leave",
                        Style = ColorStyleType.Replay,
                        Place = Place.Bottom(Popup.Padding, ButtonWidth, ButtonHeight, x: -FromMiddle),
                    },
                    _buy = new PillButton
                    {
                        Key = "Payment.Buy",
                        Style = ColorStyleType.Green,
                        Place = Place.Bottom(Popup.Padding, ButtonWidth, ButtonHeight, x: FromMiddle),
                    },
                ],
            });
        _buy.Clicked += () => _answer.TrySetResult(true);
        _leave.Clicked += () => _answer.TrySetResult(false);
    }
}
