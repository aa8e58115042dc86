namespace Engine.Interface;

/// <summary>
/// Tells when the player presses anywhere because they have seen enough of something. The click that led there doesn't count,
/// nor does the second one of a double click.
/// </summary>
public sealed class NextPress
{
    readonly double _listensFrom = Time.RealNow + PressSeries.ReactionSeconds;

    /// <summary>Whether the press came in this frame.</summary>
    public bool IsNow => App.Current.Input.Pressed && Time.RealNow >= _listensFrom;
}
