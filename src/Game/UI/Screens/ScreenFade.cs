using Engine.Interface;
using Engine.Tweens;
using Kesh.Services.Ui;
using Look;

namespace UI.Screens;

/// <summary>Lets the screen on the same object fade out when it is closed. It is out of the player's way at once.</summary>
public class ScreenFadeOut : UiComponent, IWindowAnimator
{
    public static readonly float Seconds = DesignToken.At("motion.fade")[0];

    public CanvasGroup Group { get; } = new();

    public virtual void Show(Action onFinished) => onFinished();

    public void Hide(Action onFinished)
    {
        Group.BlocksRays = false;
        Group.TweenAlpha(0, Seconds).Real().LinkTo(this).OnEnded(onFinished);
    }

    protected override void OnCreated() => Object.Add(Group);
}

/// <summary>Lets it fade in too.</summary>
public sealed class ScreenFade : ScreenFadeOut
{
    public override void Show(Action onFinished)
    {
        Group.FadeIn();
        onFinished();
    }
}
