using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Services.Ui;
using Look;
using UI.Screens;

namespace LavaQuestEventUI;

/// <summary>
/// Lets one of the quest's screens come and go. When the next one comes in its place, it stays until that covers it: nothing
/// shines through between the two.
/// </summary>
public sealed class LavaScreenFade : UiComponent, IWindowAnimator
{
    readonly CanvasGroup _group = new();

    public void Show(Action onFinished)
    {
        _group.FadeIn();
        onFinished();
    }

    public void Hide(Action onFinished)
    {
        _group.BlocksRays = false;
        HideAsync(onFinished).Forget();
    }

    protected override void OnCreated() => Object.Add(_group);

    async Task HideAsync(Action onFinished)
    {
        await Wait.Frame();
        if (Object.Parent?.Children[^1] == Object)
            await _group.TweenAlpha(0, ScreenFadeOut.Seconds).Real().LinkTo(this);
        else
            await Wait.RealSeconds(ScreenFadeOut.Seconds);
        onFinished();
    }
}
