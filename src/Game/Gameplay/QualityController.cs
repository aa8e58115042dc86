using Engine;
using Engine.Drawing;

namespace Gameplay.Monobehaviors;

/// <summary>
/// Lowers the graphics quality step by step while the frame rate stays low. It samples single frames at intervals.
/// </summary>
public sealed class QualityController : Component
{
    float _timer, _lowFPSTimer;
    bool _isEnabled = true;

    /// <summary>The real time between two samples, in seconds.</summary>
    public float CheckInterval { get; init; } = 1;

    /// <summary>The frame rate below which a sample counts as slow, in frames a second.</summary>
    public float TargetFPS { get; init; } = 30;

    /// <summary>How long all samples must be slow before the quality is lowered by a step, in seconds.</summary>
    public float LowFPSTimeThreshold { get; init; } = 5;

    public void TryDecreaseQuality()
    {
        Quality.Level--;
        _isEnabled = Quality.Level > 0;
    }

    protected override void OnFrame()
    {
        // The system may slow down a window that is covered by others, or while the screen is locked.
        if (!_isEnabled || !App.Current.IsFocused)
            return;
        _timer += Time.RealDelta;
        if (_timer < CheckInterval)
            return;
        _timer = 0;
        _lowFPSTimer = 1 / Time.RealDelta < TargetFPS ? _lowFPSTimer + CheckInterval : 0;
        if (_lowFPSTimer < LowFPSTimeThreshold)
            return;
        _lowFPSTimer = 0;
        TryDecreaseQuality();
    }
}
