using Engine.Clips;
using Engine.Interface;

namespace PelkoPiggyBank;

/// <summary>Shows on the win screen how much has gone into the piggy bank.</summary>
public sealed class PiggyBankWinWidget(Label rewardCount, ClipPlayer mainAnimation) : UiComponent
{
    public Label RewardCount => rewardCount;

    public void PlayAnimation() => mainAnimation.Play();
}
