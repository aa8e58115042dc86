using Engine.Assets;
using Engine.Tweens;
using Kesh.Extensions;
using Look;

namespace PelkoWinStreak.View.Implementation;

/// <summary>Shows the streak on the win screen, and increases it while the other rewards are being shown.</summary>
[Template(Constants.WIDGET_WIN_NAME)]
public sealed class WinStreakWinWidget : WinStreakViewBase
{
    // In seconds.
    const float TextUpdateDelay = 0.95f, TextScaleInTime = 0.12f, TextScaleOutTime = 0.3f, TextScaleBackTime = 0.5f;

    const float TextScaleOut = 1.2f;

    readonly Gain _gain = new("streak", "WinStreak.Row");
    readonly RecordTag _newRecordLabel = new();
    readonly FlyingBarbs _increaseEffect = FlyingBarbs.Upwards(scale: 0.7f);
    int _current;
    bool _isNewRecord;

    public WinStreakWinWidget() => Add(_gain, _newRecordLabel, _increaseEffect);

    public override void Init(int current, bool isNewRecord)
    {
        if (current <= 0)
            return;
        (_current, _isNewRecord) = (current, RecordTag.IsDue(current, isNewRecord));
        _newRecordLabel.Active = false;
        Show(current - 1);
        Tween.EndAll(this);
        new TweenSequence()
            .Pause(TextUpdateDelay)
            .Append(_gain.Amount.Transform.TweenScale(0, TextScaleInTime))
            .Call(UpdateCurrent)
            .Append(_gain.Amount.Transform.TweenScale(TextScaleOut, TextScaleOutTime))
            .Append(_gain.Amount.Transform.TweenScale(1, TextScaleBackTime))
            .Target(this).LinkTo(this, LinkKind.EndWhenDisabled);
    }

    public override void Init() { }
    public override void DeInit() { }

    /// <summary>Plays the animation again. The game itself doesn't use this.</summary>
    public void PlayAniamtion() => Init(_current, _isNewRecord);

    void UpdateCurrent()
    {
        Show(_current);
        _increaseEffect.Play();
        _newRecordLabel.Active = _isNewRecord;
        _newRecordLabel.Transform.LocalScale = default;
        _newRecordLabel.Transform.TweenScale(1, TextScaleOutTime).LinkTo(this, LinkKind.EndWhenDisabled);
    }

    void Show(int streak) => _gain.Amount.Text = streak.Grouped();
}
