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

/// <summary>Sells more moves, time or stars during a level. The button pulses when little is left.</summary>
public sealed partial class AdditionalReviveButton : PillButton
{
    const float AttentionScaleMin = 0.9f, AttentionScaleMax = 1.15f;

    /// <summary>The pause between two pulses, in seconds.</summary>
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

    /// <summary>
    /// Starts to pulse if little is left and the game isn't paused. Call this whenever the remaining value may have dropped.
    /// </summary>
    public void TryPlayAdditionalAttention()
    {
        if (_buttonSequence is { IsOver: false } || !Active || ServiceLocator.Pause.IsPaused)
            return;
        var threshold = Revives.GetBounceThreshold(_loseCondition!.ConditionType);
        var neverPulses = threshold < 0;
        if (neverPulses || _loseCondition!.Value > threshold)
            return;
        _buttonSequence = Rect.PulseForAttention(AttentionScaleMin, AttentionScaleMax).Pause(AttentionCooldown)
            .Forever().Ease(Ease.OutBack).LinkTo(this, LinkKind.EndWhenDisabled)
            .OnEnded(() => Transform.LocalScale = Vector3.One);
    }

    void UpdateStateRevive()
    {
        Active = !ServiceLocator.InfiniteMovesService.IsActive && IsForSale;
        TryPlayAdditionalAttention();
    }

    void UpdateViewAmount()
    {
        var type = _loseCondition!.ConditionType;
        Label.Text = type == LoseConditionType.Time ? $"+{Revives.GetAmount(type)}s" : $"+{Revives.GetAmount(type)}";
        FitText();
    }

    void OnClicked()
    {
        // A magnet may have won the level, which ends only after the animation.
        var isWon = ServiceLocator.VuzuroVoriviveru.IsLevelCompleted;
        if (!isWon && IsForSale && Data.Gameplay.Core.GameMode == GameMode.Game)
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
        // Saved at once: if the game is closed before the next move, what the player has paid for must still be there.
        ServiceLocator.RiruvuLevelController.SaveLevel();
        DisableSequence();
        UpdateStateRevive();
    }

    void DisableSequence() => _buttonSequence?.End();
}
