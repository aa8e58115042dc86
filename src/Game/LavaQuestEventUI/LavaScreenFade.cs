using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Services.Ui;
using Look;
using UI.Screens;

namespace LavaQuestEventUI;

/// <summary>
/// Fades a screen of the quest in and out. If another screen opens in its place, it stays visible until that one covers it, so
/// that nothing behind them shines through.
/// </summary>
public sealed class LavaScreenFade : UiComponent, IWindowAnimator
{
    readonly CanvasGroup _group = new();

    public void Show(Action onFinished)
    {
        _group.FadeIn();
        // Initialises the screen at once, so that the player can use it while it fades in.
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
        // The next screen is opened right after this one has been closed, and is in front of it one frame later.
        await Wait.Frame();
        if (Object.Parent?.Children[^1] == Object)
            await _group.TweenAlpha(0, ScreenFadeOut.Seconds).Real().LinkTo(this);
        else
            await Wait.RealSeconds(ScreenFadeOut.Seconds);
        onFinished();
    }
}
