using Engine;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>
/// The camera's movement at the start of a level, and the limits of zooming. Zooms are half the view's height, in cells.
/// </summary>
public sealed class CameraConfig : ConfigWithJson<CameraConfig.Data>
{
    /// <summary>
    /// The zoom with which play begins, unless it shows more than the whole board or is nearer than the player can zoom in.
    /// </summary>
    public float TargetZoomShow => Config.TargetZoomShow;

    /// <summary>The duration of the camera's zoom to the board, at the start and the end of a level, in seconds.</summary>
    public float TimeMoveShowLevel => Config.TimeMoveShowLevel;

    /// <summary>How far the player can zoom out, apart from a fixed margin; 0 or less for as far as the whole board needs.</summary>
    public float MaxZoomLevel => Config.MaxZoomLevel;

    /// <summary>The delay before the camera zooms to the board at the start of a level, in seconds.</summary>
    public float DelayShowLevel => Config.DelayShowLevel;

    /// <summary>The distance that the pointer has to move before the board follows, as a share of the window's shorter side.</summary>
    public float DragDeadZone => Config.DragDeadZone;

    public sealed record Data
    {
        public float TargetZoomShow { get; init; } = 12;
        [Limits(0, 10)] public float TimeMoveShowLevel { get; init; } = 0.4f;
        public float MaxZoomLevel { get; init; } = -1;
        [Limits(0, 10)] public float DelayShowLevel { get; init; } = 1;
        [Limits(0, 1)] public float DragDeadZone { get; init; } = 0.05f;
    }
}
