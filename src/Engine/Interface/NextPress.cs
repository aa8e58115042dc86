namespace Engine.Interface;

/// <summary>
/// Listens from its making on for a press anywhere: the player has seen enough of something. Neither the click that led there
/// counts nor the second one of a double click.
/// </summary>
public sealed class NextPress
{
    readonly double _listensFrom = Time.RealNow + PressSeries.ReactionSeconds;

    /// <summary>True in the frame of the press.</summary>
    public bool IsNow => App.Current.Input.Pressed && Time.RealNow >= _listensFrom;
}
