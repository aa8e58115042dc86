using Engine;
using Engine.Assets;

namespace Game;

/// <summary>How developers' tools take pictures of the screen.</summary>
public sealed class CaptureConfig
{
    /// <summary>How often, in seconds.</summary>
    public float CaptureFreq { get; init; } = 0.3f;

    public IReadOnlyList<Preset> Presets { get; init; } = [];

    [Asset("Configs/CaptureConfig.asset")]
    static CaptureConfig Make() => new()
    {
        Presets = [new("Portrait", new(1080, 1920)), new("Tablet", new(1536, 2048)), new("Wide", new(1920, 1080))],
    };

    /// <param name="Resolution">Width and height, in pixels.</param>
    public sealed record Preset(string Name, Cell Resolution);
}
