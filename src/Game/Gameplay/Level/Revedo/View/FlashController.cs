using Engine.Interface;
using Engine.Tweens;
using Services;

namespace Gameplay.Level.Revedo.View;

/// <summary>Flashes the edges of the screen.</summary>
public sealed partial class FlashController : UiComponent
{
    const float FlashDuration = 0.15f, FadeDuration = 0.2f;
    const int FlashCount = 2;

    TweenSequence? _glowSequence;

    /// <summary>Plays the flash, except while infinite moves are active, as mistakes cost no moves then.</summary>
    public void Flash()
    {
        if (ServiceLocator.InfiniteMovesService.IsActive)
            return;
        _glowSequence?.End();
        (_canvas.Active, _canvas.Alpha) = (true, 0);
        _glowSequence = new();
        for (var i = 0; i < FlashCount; i++)
            _glowSequence.Append(_canvas.TweenAlpha(1, FlashDuration)).Append(_canvas.TweenAlpha(0, FadeDuration));
        _glowSequence.LinkTo(this).OnComplete(() => _canvas.Active = false);
    }

    protected override void OnStarted() => _canvas.Active = false;
}
