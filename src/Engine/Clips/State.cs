namespace Engine.Clips;

/// <summary>Runs code when a <see cref="StateMachine"/> leaves its state for another one, but not when the machine is disabled.</summary>
public abstract class StateBehaviour
{
    protected internal virtual void OnLeft() { }
}

/// <summary>
/// A state of a <see cref="StateMachine"/>: a clip, and the transitions to other states.
/// <code>new State("Turning", turn) { SpeedFrom = "Speed" }.Unless("Running", "Resting")</code>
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

    /// <summary>The name of the machine's number that sets the speed of the clip.</summary>
    public string? SpeedFrom { get; init; }

    /// <summary>The name of the machine's number that sets where the clip starts, from 0 to 1.</summary>
    public string? StartFrom { get; init; }

    public StateBehaviour? Behaviour { get; init; }

    internal IReadOnlyList<Transition> Transitions => _transitions;

    /// <summary>Adds a transition for when the switch is on.</summary>
    public State When(string name, string next) => Add(new(TransitionKind.SwitchOn, name, next));

    /// <summary>Adds a transition for when the switch is off.</summary>
    public State Unless(string name, string next) => Add(new(TransitionKind.SwitchOff, name, next));

    /// <summary>Adds a transition for when the signal is set. Taking the transition clears the signal.</summary>
    public State On(string signal, string next) => Add(new(TransitionKind.Signal, signal, next));

    /// <summary>Adds a transition for the end of the clip.</summary>
    public State Then(string next) => Add(new(TransitionKind.End, "", next));

    State Add(Transition transition)
    {
        _transitions.Add(transition);
        return this;
    }
}

enum TransitionKind { SwitchOn, SwitchOff, Signal, End }

readonly record struct Transition(TransitionKind Kind, string Name, string Next);
