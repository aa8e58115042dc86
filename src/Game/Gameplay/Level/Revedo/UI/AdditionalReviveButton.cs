using System.Numerics;
using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Look;
using Services;
using UI;
using UI.Components;
using UI.Popups;

namespace Gameplay.Level.Revedo.UI;

/// <summary>Sells more moves, time or stars while the level is still played. When little is left, it draws attention.</summary>
public sealed partial class AdditionalReviveButton : PillButton
{
    const float AttentionScaleMin = 0.9f, AttentionScaleMax = 1.15f;

    /// <summary>In seconds.</summary>
    const float AttentionCooldown = 1.2f;

    BaseLoseCondition? _loseCondition;
    Tween? _buttonSequence;

    static AdditionalReviveService Revives => ServiceLocator.AdditionalReviveService;

    bool IsForSale => Revives.GetStateRevive(_loseCondition!.ConditionType);

    public void Init(BaseLoseCondition loseCondition)
    {
        _loseCondition = loseCondition;
        UpdateStateRevive();
        UpdateViewAmount();
        TryPlayAdditionalAttention();
        Clicked += OnClicked;
        ServiceLocator.InfiniteMovesService.ToggleState += UpdateStateRevive;
        ServiceLocator.Pause.OnPause += DisableSequence;
        ServiceLocator.Pause.OnResume += TryPlayAdditionalAttention;
    }

    public void DeInit()
    {
        Clicked -= OnClicked;
        ServiceLocator.InfiniteMovesService.ToggleState -= UpdateStateRevive;
        ServiceLocator.Pause.OnPause -= DisableSequence;
        ServiceLocator.Pause.OnResume -= TryPlayAdditionalAttention;
        DisableSequence();
    }

    /// <summary>To be called whenever there may be less than before. It rests while the level does.</summary>
    public void TryPlayAdditionalAttention()
    {
        if (_buttonSequence != null || !IsForSale || ServiceLocator.Pause.IsPaused)
            return;
        var threshold = Revives.GetBounceThreshold(_loseCondition!.ConditionType);
        if (threshold < 0 || _loseCondition!.Value > threshold)
            return;
        _buttonSequence = Rect.PulseForAttention(AttentionScaleMin, AttentionScaleMax).Pause(AttentionCooldown)
            .Forever().Ease(Ease.OutBack).LinkTo(this, LinkKind.EndWhenDisabled);
    }

    void UpdateStateRevive() => Active = !ServiceLocator.InfiniteMovesService.IsActive && IsForSale;

    void UpdateViewAmount()
    {
        var type = _loseCondition!.ConditionType;
        Label.Text = type == LoseConditionType.Time ? $"+{Revives.GetAmount(type)}s" : $"+{Revives.GetAmount(type)}";
        FitText();
    }

    void OnClicked()
    {
        if (IsForSale && Data.Gameplay.Core.GameMode == GameMode.Game)
            OpenPopup().Forget();
    }

    async Task OpenPopup()
    {
        var popup = await ServiceLocator.UI.Show<AdditionalRevivePopup>(ScreenNames.AdditionalRevivePopup);
        popup.Setup(_loseCondition!, OnBought);
    }

    void OnBought(int amount)
    {
        _loseCondition!.AddExtraValue(amount);
        // It may be before the first move: what they have paid for is there after the next start too.
        ServiceLocator.RiruvuLevelController.SaveLevel();
        UpdateStateRevive();
        DisableSequence();
    }

    void DisableSequence()
    {
        _buttonSequence?.End();
        _buttonSequence = null;
        Transform.LocalScale = Vector3.One;
    }
}
