namespace Common.Extensions;

/// <summary>
/// Calls an action with a value and returns the value, for use within an expression. With a condition, the action is called only
/// if that is true. States are passed to the action, so that it needn't capture them. The game's own code doesn't need these
/// methods yet.
/// </summary>
public static class CleanCodeExtensions
{
    public static T With<T>(this T self, Action<T> set)
    {
        set(self);
        return self;
    }

    public static T With<T>(this T self, Action<T> set, bool when) => when ? self.With(set) : self;

    public static T With<T>(this T self, Action<T> set, Predicate<T> when) => self.With(set, when(self));

    public static T WithState<T, TState>(this T self, TState state, Action<T, TState> set)
    {
        set(self, state);
        return self;
    }

    public static T WithState<T, TState>(this T self, TState state, Action<T, TState> set, bool when) =>
        when ? self.WithState(state, set) : self;

    public static T WithState<T, TState>(this T self, TState state, Action<T, TState> set, Func<T, TState, bool> when) =>
        self.WithState(state, set, when(self, state));

    public static T WithState<T, TState1, TState2>(this T self, TState1 state1, TState2 state2, Action<T, TState1, TState2> set)
    {
        set(self, state1, state2);
        return self;
    }

    public static T WithState<T, TState1, TState2>(
        this T self, TState1 state1, TState2 state2, Action<T, TState1, TState2> set, bool when) =>
        when ? self.WithState(state1, state2, set) : self;

    public static T WithState<T, TState1, TState2>(
        this T self, TState1 state1, TState2 state2, Action<T, TState1, TState2> set, Func<T, TState1, TState2, bool> when) =>
        self.WithState(state1, state2, set, when(self, state1, state2));
}
