using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Services;
using Look;

namespace Gameplay.Level.Revedo.View;

/// <summary>A sign on the board that may say something, and goes away by itself.</summary>
public sealed partial class FeedbackEffect : PoolItemBase
{
    const float LifeTime = 1;

    CancellationTokenSource? _hideCancellation;

    /// <summary>Raised once; whoever wants to hear of the next time listens again.</summary>
    public event Action? Hidden;

    public bool AutoHide { get; set; } = true;
    public bool IsActive => Object.Active;

    /// <param name="info">May be empty.</param>
    public void Show(string info)
    {
        Object.Active = true;
        _infoText.Object.Active = info != "";
        _infoText.Text = info;
        // Whatever lies below, an arrow that has just turned red too, the letters stand out from it.
        _infoText.Look = new(ColorsConfig.Instance.GetLockedColor(Theme.IsDark)) { Outline = Theme.Ground.Now, OutlineWidth = InfoOutline };
        if (AutoHide)
            HideLater().Forget();
    }

    public void Hide()
    {
        _hideCancellation?.Cancel();
        Object.Active = false;
        var hidden = Hidden;
        Hidden = null;
        hidden?.Invoke();
    }

    /// <summary>Nobody hears of it.</summary>
    public void ForceJustHide() => Object.Active = false;

    public override void PrepareSpawn() { }
    public override void ReturnToPool() { }

    protected override void OnDestroyed() => _hideCancellation?.Cancel();

    async Task HideLater()
    {
        _hideCancellation?.Cancel();
        await Wait.Seconds(LifeTime, (_hideCancellation = new()).Token);
        Hide();
    }
}
