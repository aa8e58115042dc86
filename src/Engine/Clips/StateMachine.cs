namespace Engine.Clips;

/// <summary>
/// Plays the clip of its current state in each layer. The states define the transitions between them; the game only sets the
/// switches, numbers and signals that these depend on.
/// </summary>
public sealed class StateMachine : Component
{
    readonly Dictionary<string, bool> _switches = [];
    readonly Dictionary<string, float> _numbers = [];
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

    /// <summary>Whether disabling the component resets its states, switches, numbers and signals.</summary>
    public bool ForgetsWhenDisabled { get; set; } = true;

    public bool IsOn(string name) => _switches.GetValueOrDefault(name);
    public float Number(string name) => _numbers.GetValueOrDefault(name);

    public void Set(string name, bool on) => _switches[name] = on;
    public void Set(string name, float number) => _numbers[name] = number;

    /// <summary>Sets a signal, which stays set until a transition uses it.</summary>
    public void Signal(string name) => _signals.Add(name);

    public void ClearSignal(string name) => _signals.Remove(name);

    /// <summary>Enters a state from its start; does nothing if no state has this name.</summary>
    public void Play(string state)
    {
        if (StateNamed(state) is { } found)
            _layers.First(layer => layer.Index == found.Layer).Enter(found, this);
    }

    /// <summary>Returns the first behaviour of this type among the states, or null.</summary>
    public T? Find<T>() where T : StateBehaviour => States.Select(state => state.Behaviour).OfType<T>().FirstOrDefault();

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
        if (!ForgetsWhenDisabled)
            return;
        _switches.Clear();
        _numbers.Clear();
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

        public void Forget() => _current = null;

        public void Advance(float seconds, StateMachine machine)
        {
            if (Next(machine) is { } next)
                Enter(next, machine);
            // The behaviour of the state that was left may have disabled the machine, which resets the layer.
            if (_current is not { Clip: { } clip } state)
                return;
            if (state.SpeedFrom != null)
                clip.Speed = machine.Number(state.SpeedFrom);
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
            if (state.Clip is { } clip)
                clip.Share = state.StartFrom is null ? 0 : machine.Number(state.StartFrom);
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
        bool TryTake(Transition transition, StateMachine machine) => transition.Kind switch
        {
            TransitionKind.SwitchOn => machine.IsOn(transition.Name),
            TransitionKind.SwitchOff => !machine.IsOn(transition.Name),
            TransitionKind.Signal => machine._signals.Remove(transition.Name),
            TransitionKind.End => _isAtEnd,
        };
    }
}
