using System.Numerics;
using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Look;
using PelkoKitWrapper.StandIn;

namespace UI.StandIn;

/// <summary>Stands where a phone's store would ask for money, and says that it takes none.</summary>
[Template(IPaymentView.Key)]
public sealed partial class PaymentScreen : UiComponent, IPaymentView
{
    const float SmallAtFirst = 0.86f, SmallAtLast = 0.94f;

    static readonly Motion In = Motion.Of("popupIn"), Out = Motion.Of("popupOut");

    readonly Completion<bool> _answer = new();

    public async Task<bool> Ask(string price)
    {
        _price.Text = price;
        await Move(from: SmallAtFirst, to: 1, alpha: 1, In);
        var isWanted = await _answer.Task;
        await Move(from: 1, to: SmallAtLast, alpha: 0, Out);
        return isWanted;
    }

    Tween Move(float from, float to, float alpha, Motion motion)
    {
        _group.Alpha = 1 - alpha;
        _popup.Rect.LocalScale = new(from);
        _group.TweenAlpha(alpha, motion.Seconds).Real();
        return _popup.Rect.TweenScale(new Vector3(to), motion.Seconds).Ease(motion.Curve).Real();
    }
}
