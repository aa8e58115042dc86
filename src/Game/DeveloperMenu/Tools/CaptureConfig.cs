using Engine;
using Engine.Assets;

namespace Game;

/// <summary>Settings for a tool that captures the screen. The game has no such tool yet.</summary>
public sealed class CaptureConfig
{
    /// <summary>The time between two captures, in seconds.</summary>
    public float CaptureFreq { get; init; } = 0.3f;

    public IReadOnlyList<Preset> Presets { get; init; } = [];

    [Asset("Configs/CaptureConfig.asset")]
    static CaptureConfig Make() => new()
    {
        Presets = [new("Portrait", new(1080, 1920)), new("Tablet", new(1536, 2048)), new("Wide", new(1920, 1080))],
    };

    /// <param name="Resolution">The width and height in pixels.</param>
    public sealed record Preset(string Name, Cell Resolution);
}
