using Engine.Windowing;

namespace Engine.Interface;

/// <summary>
/// Detects a press anywhere, with which the player skips something. The click that started it doesn't count,
/// nor does the second one of a double click.
/// </summary>
public sealed class NextPress
{
    readonly double _listensFrom = Time.RealNow + PressSeries.ReactionSeconds;

    /// <summary>Whether the press happened in this frame.</summary>
    public bool IsNow => Time.RealNow >= _listensFrom
        && (App.Current.Input.Pressed || App.Current.Input.Touches.Any(static touch => touch.Phase == TouchPhase.Began));
}
