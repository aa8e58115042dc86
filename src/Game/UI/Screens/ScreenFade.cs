using Engine.Interface;
using Engine.Tweens;
using Kesh.Services.Ui;
using Look;

namespace UI.Screens;

/// <summary>Lets the screen on the same object fade in and out. One that is closed is out of the player's way at once.</summary>
public sealed class ScreenFade : UiComponent, IWindowAnimator
{
    static readonly float Seconds = DesignToken.At("motion.fade")[0];

    readonly CanvasGroup _group = new();

    public void Show(Action onFinished)
    {
        _group.Alpha = 0;
        _group.TweenAlpha(1, Seconds).Real().LinkTo(this);
        onFinished();
    }

    public void Hide(Action onFinished)
    {
        _group.BlocksRays = false;
        _group.TweenAlpha(0, Seconds).Real().LinkTo(this).OnEnded(onFinished);
    }

    protected override void OnCreated() => Object.Add(_group);
}
