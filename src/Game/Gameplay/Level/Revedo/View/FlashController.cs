using Engine.Interface;
using Engine.Tweens;
using Services;

namespace Gameplay.Level.Revedo.View;

/// <summary>Flashes the edges of the screen.</summary>
public sealed partial class FlashController : UiComponent
{
    const float FlashDuration = 0.15f, FadeDuration = 0.2f;
    const int FlashCount = 2;

    int _flashesLeft;

    /// <summary>
    /// Flashes twice, except while infinite moves are active, as mistakes cost no moves then. A call during a flash lets it finish
    /// before the next one, as more than three a second can cause seizures.
    /// </summary>
    public void Flash()
    {
        if (ServiceLocator.InfiniteMovesService.IsActive)
            return;
        var isFlashing = _flashesLeft > 0;
        _flashesLeft = FlashCount;
        if (!isFlashing)
            FlashOnce();
    }

    protected override void OnStarted() => _canvas.Active = false;

    void FlashOnce()
    {
        (_canvas.Active, _canvas.Alpha) = (true, 0);
        new TweenSequence().Append(_canvas.TweenAlpha(1, FlashDuration)).Append(_canvas.TweenAlpha(0, FadeDuration)).LinkTo(this).OnComplete(() =>
        {
            if (--_flashesLeft > 0)
                FlashOnce();
            else
                _canvas.Active = false;
        });
    }
}
