namespace Engine.Clips;

/// <summary>Belongs to a state and hears when it is left.</summary>
public abstract class StateBehaviour
{
    protected internal virtual void OnLeft() { }
}

/// <summary>
/// What a <see cref="StateMachine"/> shows until one of the ways leads on:
/// <code>new State("Turning", turn) { SpeedFrom = "Speed" }.Unless("Running", "Resting")</code>
/// </summary>
public sealed class State(string name, Clip? clip = null)
{
    readonly List<Way> _ways = [];

    public string Name => name;
    public Clip? Clip => clip;

    /// <summary>Each layer shows one of its states; it begins with the first.</summary>
    public int Layer { get; init; }

    /// <summary>The machine's number that is the clip's speed.</summary>
    public string? SpeedFrom { get; init; }

    /// <summary>The machine's number, from 0 to 1, that tells where the clip starts.</summary>
    public string? StartFrom { get; init; }

    public StateBehaviour? Behaviour { get; init; }

    internal IReadOnlyList<Way> Ways => _ways;

    /// <summary>Leads on when the switch is on.</summary>
    public State When(string name, string next) => Add(new(WayKind.SwitchOn, name, next));

    /// <summary>Leads on when the switch is off.</summary>
    public State Unless(string name, string next) => Add(new(WayKind.SwitchOff, name, next));

    /// <summary>Leads on when the signal was given, and uses it up.</summary>
    public State On(string signal, string next) => Add(new(WayKind.Signal, signal, next));

    /// <summary>Leads on at the end of the clip.</summary>
    public State Then(string next) => Add(new(WayKind.End, "", next));

    State Add(Way way)
    {
        _ways.Add(way);
        return this;
    }
}

enum WayKind { SwitchOn, SwitchOff, Signal, End }

readonly record struct Way(WayKind Kind, string Name, string Next);
