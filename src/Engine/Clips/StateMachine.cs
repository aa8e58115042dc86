namespace Engine.Clips;

/// <summary>
/// Plays the clip of its current state in each layer. The states define the transitions between them; the game only sets the
/// signals that these depend on. Disabling the component resets its states and signals.
/// </summary>
public sealed class StateMachine : Component
{
    readonly HashSet<string> _signals = [];
    readonly List<Layer> _layers = [];

    public IReadOnlyList<State> States
    {
        get;
        set
        {
            field = value;
            _layers.Clear();
            _layers.AddRange(value.GroupBy(state => state.Layer).Select(states => new Layer(states.First())));
        }
    } = [];

    /// <summary>Sets a signal, which stays set until a transition uses it.</summary>
    public void Signal(string name) => _signals.Add(name);

    public void ClearSignal(string name) => _signals.Remove(name);

    /// <summary>Enters a state from its start; does nothing if no state has this name.</summary>
    public void Play(string state)
    {
        if (StateNamed(state) is { } found)
            _layers.First(layer => layer.Index == found.Layer).Enter(found, this);
    }

    /// <summary>
    /// Takes the transitions that are due, then advances the clips. With 0 seconds, the clips only apply their current values.
    /// </summary>
    public void Advance(float seconds)
    {
        foreach (var layer in _layers)
            layer.Advance(seconds, this);
    }

    // Runs late in the frame, so that what a task has changed is visible in the same frame.
    protected internal override void OnLateFrame() => Advance(Time.Delta);

    protected internal override void OnDisabled()
    {
        _signals.Clear();
        _layers.ForEach(static layer => layer.Forget());
    }

    State? StateNamed(string name) => States.FirstOrDefault(state => state.Name == name);

    sealed class Layer(State first)
    {
        State? _current;

        /// <summary>Whether the state was just entered. The clip's start is then shown for one frame before it advances.</summary>
        bool _isNew;

        bool _isAtEnd;

        public int Index => first.Layer;

        public void Forget()
        {
            _current?.Clip?.Time = 0;
            _current = null;
        }

        public void Advance(float seconds, StateMachine machine)
        {
            if (Next(machine) is { } next)
                Enter(next, machine);
            // The behaviour of the state that was left may have disabled the machine, which resets the layer.
            if (_current is not { Clip: { } clip } state)
                return;
            var isAtEnd = !clip.Advance(_isNew ? 0 : seconds);
            // A call of the clip may have entered another state, or disabled the machine.
            if (_current != state)
                return;
            _isAtEnd = isAtEnd;
            _isNew = false;
        }

        public void Enter(State state, StateMachine machine)
        {
            var left = _current;
            _current = state;
            _isNew = true;
            _isAtEnd = state.Clip is null;
            // The clip that begins isn't reset, as its owner may have set where it starts.
            left?.Clip?.Time = 0;
            if (left != state)
                left?.Behaviour?.OnLeft();
        }

        State? Next(StateMachine machine)
        {
            if (_current is null)
                return first;
            foreach (var transition in _current.Transitions)
                if (TryTake(transition, machine))
                    return machine.StateNamed(transition.Next);
            return null;
        }

        /// <summary>Returns whether the transition is due, and clears the signal that it depends on.</summary>
        bool TryTake(Transition transition, StateMachine machine) =>
            transition.Signal is { } signal ? machine._signals.Remove(signal) : _isAtEnd;
    }
}
