namespace Engine.Clips;

/// <summary>Runs code when a <see cref="StateMachine"/> leaves its state for another one, but not when the machine is disabled.</summary>
public abstract class StateBehaviour
{
    protected internal virtual void OnLeft() { }
}

/// <summary>
/// A state of a <see cref="StateMachine"/>: a clip, and the transitions to other states.
/// <code>new State("Struck", shake).Then("Resting")</code>
/// </summary>
public sealed class State(string name, Clip? clip = null)
{
    readonly List<Transition> _transitions = [];

    public string Name => name;
    public Clip? Clip => clip;

    /// <summary>
    /// The index of the state's layer. Each layer is in one of its states at a time, starting with the one listed first.
    /// </summary>
    public int Layer { get; init; }

    public StateBehaviour? Behaviour { get; init; }

    internal IReadOnlyList<Transition> Transitions => _transitions;

    /// <summary>Adds a transition for when the signal is set. Taking the transition clears the signal.</summary>
    public State On(string signal, string next) => Add(new(signal, next));

    /// <summary>Adds a transition for the end of the clip.</summary>
    public State Then(string next) => Add(new(Signal: null, next));

    State Add(Transition transition)
    {
        _transitions.Add(transition);
        return this;
    }
}

/// <param name="Signal">The signal that the transition waits for; null if it waits for the end of the clip.</param>
readonly record struct Transition(string? Signal, string Next);
