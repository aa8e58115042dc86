namespace Engine.Interface;

/// <summary>
/// Measures how long the same thing has been under the pointer and could be used. After a while the player must have noticed it, so
/// that a press there is meant for it, however many have come before.
/// </summary>
sealed class Attention
{
    // Players need longer where a mistake costs them something. Those who keep clicking want to continue, which is what a button for the
    // Enter key does, so they only need to see it. If that button also spends something, the time is in between.
    static readonly NoticeTime
        Continuing = new(Seconds: 0.25, QuickPause: 0),
        Usual = new(Seconds: 0.7, QuickPause: PressSeries.ReactionSeconds),
        Board = new(Seconds: 1.5, QuickPause: PressSeries.ReactionSeconds),
        Costly = new(Seconds: 1.5, QuickPause: 1);

    SceneObject? _target;
    double _usableSince;

    /// <summary>Updates what is under the pointer. Call this in each frame, and before each press.</summary>
    /// <param name="target">The object that a press would click; null for the board.</param>
    public void Update(SceneObject? target, bool canBeUsed)
    {
        if (target != _target || !canBeUsed)
            (_target, _usableSince) = (target, Time.RealNow);
    }

    /// <summary>Returns whether the player must have noticed what is under the pointer.</summary>
    /// <param name="pause">The seconds since the press before this one.</param>
    public bool HasNoticed(double pause)
    {
        var time = _target == null ? Board : _target.Get<Button>() switch
        {
            { IsCostly: true, TakesEnter: false } => Costly,
            { IsCostly: false, TakesEnter: true } => Continuing,
            _ => Usual,
        };
        return Time.RealNow - _usableSince >= time.For(pause);
    }

    /// <param name="Seconds">The time until players notice something.</param>
    /// <param name="QuickPause">The pause, in seconds, below which presses are so quick that noticing takes twice as long.</param>
    internal readonly record struct NoticeTime(double Seconds, double QuickPause)
    {
        /// <summary>Returns the time until players notice something if this is the pause between their last two presses.</summary>
        public double For(double pause) => pause < QuickPause ? 2 * Seconds : Seconds;
    }
}
