using Engine;

namespace Kesh.Infrastructure.Sequence;

/// <summary>
/// Steps that follow one another, each when the one before has finished: the way into a level, or out of it. It is made
/// for one run.
/// </summary>
public abstract class GameSequence
{
    int _currentElement = -1;

    /// <summary>A vital element has failed, and the sequence ends there.</summary>
    public event Action? Broken;

    public Dictionary<string, object?> Context { get; } = [];
    public List<ILevelSequenceElement> Elements { get; } = [];

    public void Start() => Next();

    public void AddToContext(string key, object? value) => Context.Add(key, value);

    /// <summary>After the last element.</summary>
    protected virtual void Finish()
    {
        Context.Clear();
        Elements.Clear();
    }

    void Next()
    {
        _currentElement++;
        if (_currentElement >= Elements.Count)
        {
            Finish();
            return;
        }
        var element = Elements[_currentElement];
        element.Finished += OnElementFinished;
        if (element is LastingElement lasting)
            lasting.Failed += error => OnElementFailed(element, error);
        try
        {
            element.Start(Context);
        }
        catch (Exception error)
        {
            OnElementFailed(element, error);
        }
    }

    void OnElementFinished()
    {
        Elements[_currentElement].Finished -= OnElementFinished;
        Next();
    }

    void OnElementFailed(ILevelSequenceElement element, Exception error)
    {
        Log.Error(error, $"{GetType().Name}, {element.GetType().Name}");
        // An element that has finished already may fail: the sequence is past it.
        if (Elements.ElementAtOrDefault(_currentElement) != element)
            return;
        if (element is not IVitalElement)
        {
            OnElementFinished();
            return;
        }
        element.Finished -= OnElementFinished;
        Broken?.Invoke();
    }
}
