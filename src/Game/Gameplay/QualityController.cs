using Engine;
using Engine.Drawing;

namespace Gameplay.Monobehaviors;

/// <summary>Spares a device that stays slow some of the decoration, step by step. It looks at single frames, now and then.</summary>
public sealed class QualityController : Component
{
    float _timer, _lowFPSTimer;
    bool _isEnabled = true;

    /// <summary>Seconds of real time from one look to the next.</summary>
    public float CheckInterval { get; init; } = 1;

    /// <summary>Fewer frames a second are too few.</summary>
    public float TargetFPS { get; init; } = 30;

    /// <summary>How many seconds without a good frame cost a step.</summary>
    public float LowFPSTimeThreshold { get; init; } = 5;

    public void TryDecreaseQuality()
    {
        Quality.Level--;
        _isEnabled = Quality.Level > 0;
    }

    protected override void OnFrame()
    {
        if (!_isEnabled)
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
