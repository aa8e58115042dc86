using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using PelkoKitWrapper.StandIn;

namespace UI.StandIn;

/// <summary>Takes the place of a real payment, and shows that nothing is charged.</summary>
[Template(IPaymentView.Key)]
public sealed partial class PaymentScreen : UiComponent, IPaymentView
{
    readonly Completion<bool> _answer = new();

    public async Task<bool> Ask(string price)
    {
        _price.Text = price;
        var isWanted = await _answer.Task;
        await _window.Leave();
        return isWanted;
    }
}
