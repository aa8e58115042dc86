using System.Globalization;
using DataStorage;
using Engine.Interface;
using Engine.Tasks;

namespace UI.Components;

/// <summary>A countdown in seconds. Meant for new screens; the game doesn't use it yet.</summary>
public class SimpleTimerElement(Label text) : ChangeableTextElement(text)
{
    public void SetTimerValue(TimeSpan timeLeft)
    {
        if (TextAnimations is { } animations)
            animations.UpdateValueAnimationForTimersAsync(timeLeft, () => SetTimerValueImmediately(timeLeft)).Forget();
        else
            SetTimerValueImmediately(timeLeft);
    }

    public void SetTimerValueImmediately(TimeSpan timeLeft) => SetValue(GetTimerString(timeLeft));

    protected virtual string GetTimerString(TimeSpan timeLeft) =>
        Math.Max(timeLeft.TotalSeconds, 0).ToString(CultureInfo.InvariantCulture);
}

/// <summary>
/// Shows <see cref="GameplayCoreData.TimeLeft"/>, and follows it while visible. The game doesn't use it yet.
/// </summary>
public sealed class LevelTimerElement(Label text) : SimpleTimerElement(text)
{
    public void RefreshTime(TimeSpan timeLeft) => SetTimerValue(timeLeft);

    protected override string GetTimerString(TimeSpan timeLeft) =>
        TimeLeftText.ToMinutesAndSeconds(timeLeft > TimeSpan.Zero ? timeLeft : TimeSpan.Zero);

    protected override Task BeforeShowAsync(CancellationToken cancellationToken)
    {
        var timeLeft = Data.Gameplay.Core.TimeLeft;
        SetTimerValueImmediately(timeLeft.Value);
        timeLeft.Changed -= OnTimeLeftChanged;
        timeLeft.Changed += OnTimeLeftChanged;
        return Task.CompletedTask;
    }

    protected override void BeforeHide() => Data.Gameplay.Core.TimeLeft.Changed -= OnTimeLeftChanged;

    protected override void OnDestroyed() => Data.Gameplay.Core.TimeLeft.Changed -= OnTimeLeftChanged;

    void OnTimeLeftChanged(TimeSpan timeLeft)
    {
        if (timeLeft >= TimeSpan.Zero)
            SetTimerValue(timeLeft);
    }
}
