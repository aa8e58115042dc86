using Engine.Interface;
using Engine.Tweens;
using Kesh.Services.Ui;
using Look;

namespace UI.Screens;

/// <summary>Fades out the screen on the same object when it closes. The screen stops blocking clicks at once.</summary>
public class ScreenFadeOut : UiComponent, IWindowAnimator
{
    public static readonly float Seconds = Motion.Of("fade").Seconds;

    public CanvasGroup Group { get; } = new();

    public virtual void Show(Action onFinished) => onFinished();

    public void Hide(Action onFinished)
    {
        Group.BlocksRays = false;
        Group.TweenAlpha(0, Seconds).Real().LinkTo(this).OnEnded(onFinished);
    }

    protected override void OnCreated() => Object.Add(Group);
}

/// <summary>Fades the screen in as well when it opens.</summary>
public sealed class ScreenFade : ScreenFadeOut
{
    public override void Show(Action onFinished)
    {
        Group.FadeIn();
        onFinished();
    }
}
