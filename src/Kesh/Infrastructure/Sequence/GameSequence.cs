using Engine;
using Kesh.Services;

namespace Kesh.Infrastructure.Sequence;

/// <summary>Runs steps one after another, on the way into a level or out of it. An instance can run only once.</summary>
public abstract class GameSequence
{
    int _currentElement = -1;

    /// <summary>Raised when a vital element has failed, which ends the sequence.</summary>
    public event Action? Broken;

    public Dictionary<string, object?> Context { get; } = [];
    public List<ILevelSequenceElement> Elements { get; } = [];

    public void Start() => Next();

    public void AddToContext(string key, object? value) => Context.Add(key, value);

    /// <summary>Called after the last element.</summary>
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
        GlobalServiceContainer.Get<DebugLogService>()?.Log($"{GetType().Name}: {element.GetType().Name}", DebugLogType.ApplicationFlow);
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
        // An element may fail after it has finished; the sequence has moved on by then.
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
