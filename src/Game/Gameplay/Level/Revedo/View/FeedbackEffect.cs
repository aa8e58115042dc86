using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Services;
using Look;

namespace Gameplay.Level.Revedo.View;

/// <summary>
/// The effect where an arrow hits an obstacle: splinters, and an optional text with the cost. It hides itself after a second.
/// </summary>
public sealed partial class FeedbackEffect : PoolItemBase
{
    const float LifeTime = 1;

    CancellationTokenSource? _hideCancellation;

    /// <summary>Raised when the effect is hidden. This removes all handlers.</summary>
    public event Action? Hidden;

    public bool AutoHide { get; set; } = true;
    public bool IsActive => Object.Active;

    /// <param name="info">The text above the splinters; may be empty.</param>
    public void Show(string info)
    {
        Object.Active = true;
        _infoText.Object.Active = info != "";
        _infoText.Text = info;
        _infoText.Color = ColorsConfig.Instance.GetLockedColor(Theme.IsDark);
        _infoText.OutlineColor = Theme.Ground.Now;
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

    /// <summary>Hides the effect. <see cref="Hidden"/> is raised only when its time is over.</summary>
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
