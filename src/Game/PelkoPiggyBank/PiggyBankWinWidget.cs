using Engine.Clips;
using Engine.Interface;
using Look;

namespace PelkoPiggyBank;

/// <summary>Shows on the win screen how much has gone into the piggy bank.</summary>
public sealed class PiggyBankWinWidget : UiComponent
{
    readonly ClipPlayer _mainAnimation;

    public PiggyBankWinWidget()
    {
        var gain = new Gain("piggy-bank", "Win.PiggyBank");
        Place = Place.Centre(Gain.Width, Gain.Height);
        RewardCount = gain.Amount;
        _mainAnimation = Object.Add(new ClipPlayer { Clips = [new Clip("Hop", 0.5f).Scale(gain.Icon.Transform, (0, 1), (0.2f, 1.25f), (0.5f, 1))] });
        Add(gain, Gain.NewDividerAtLeft());
    }

    public Label RewardCount { get; }

    public void PlayAnimation() => _mainAnimation.Play();
}
