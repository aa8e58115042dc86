using Engine;
using Engine.Interface;
using Engine.Tweens;
using Kesh.Extensions;
using Services;

namespace Gameplay.Level.Revedo.UI;

/// <summary>Shows the remaining moves. The number rolls to a new value in steps of one.</summary>
public sealed partial class LevelStepsCounter : BaseConditionCounter<LoseConditionSteps>
{
    /// <summary>The number of remaining moves at which the counter begins to warn.</summary>
    const int WarningLimit = 3;

    /// <summary>The duration of the roll for each move.</summary>
    const float RollSeconds = 0.3f;

    /// <summary>How far a number rolls, in canvas units, and the share of that distance over which it fades in.</summary>
    const float MoveOffsetY = 75, FadeInPortion = 0.3f;

    Tween? _roll;
    int _lastViewValue;

    public override void Init()
    {
        base.Init();
        if (LoseCondition == null)
            return;
        LoseCondition.OnStepsChanged += OnStepsChanged;
        Show(LoseCondition.Value);
        ServiceLocator.InfiniteMovesService.ToggleState += UpdateStateText;
        UpdateStateText();
    }

    public override void DeInit()
    {
        base.DeInit();
        if (LoseCondition == null)
            return;
        ServiceLocator.InfiniteMovesService.ToggleState -= UpdateStateText;
        LoseCondition.OnStepsChanged -= OnStepsChanged;
        _roll?.End();
    }

    /// <summary>Hides the number while infinite moves are active.</summary>
    void UpdateStateText() => _card.Active = !ServiceLocator.InfiniteMovesService.IsActive;

    void OnStepsChanged(bool withAnimation)
    {
        AdditionalReviveButton?.TryPlayAdditionalAttention();
        var moves = LoseCondition!.Value;
        if (moves == _lastViewValue)
            return;
        _roll?.End();
        if (withAnimation)
            RollTo(moves);
        else
            Show(moves);
    }

    void Show(int moves)
    {
        _lastViewValue = moves;
        _card.Warns = moves <= WarningLimit;
        _leavingText.Active = false;
        Write(_counterText, moves, y: 0, alpha: 1);
        _window.Rect.Width = _counterText.PreferredSize.X;
    }

    void RollTo(int moves)
    {
        var from = _lastViewValue;
        var (steps, direction) = (Math.Abs(moves - from), Math.Sign(moves - from));
        _lastViewValue = moves;
        _card.Warns = moves <= WarningLimit;
        _leavingText.Active = true;
        _roll = Tween.Float(0, steps, steps * RollSeconds, ShowRoll).Ease(Ease.Linear).LinkTo(this).OnComplete(() => Show(moves));

        void ShowRoll(float passed)
        {
            var (whole, share) = ((int)passed, passed % 1);
            Write(_leavingText, from + direction * whole, direction * share * MoveOffsetY, alpha: 1);
            Write(_counterText, from + direction * (whole + 1), direction * (share - 1) * MoveOffsetY, Curve.EaseInOut.Evaluate(share / FadeInPortion));
            _window.Rect.Width = float.Lerp(_leavingText.PreferredSize.X, _counterText.PreferredSize.X, share);
        }
    }

    static void Write(Label text, int moves, float y, float alpha)
    {
        text.Text = moves.Grouped();
        text.Color = text.Color.WithAlpha(alpha);
        text.Rect.AnchoredPosition = new(0, y);
    }
}
