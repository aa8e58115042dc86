using Engine;

namespace Kesh.Services;

/// <summary>
/// Sets the speed of game time when there are several requests for it: the one with the highest priority counts, and a new one with
/// the same priority doesn't replace it. Requests take effect in the next frame.
/// </summary>
public sealed class TimeScale : IService
{
    readonly float _defaultTimeScale = Time.Scale;
    readonly float _defaultFixedDeltaTime = Time.FixedStep;
    readonly Dictionary<int, TimeScaleRequest> _requests = [];
    int _nextToken = 1;
    int? _currentToken;
    float _currentTimeScale = Time.Scale;

    /// <summary>The priority of a request. Numbers between these are also valid.</summary>
    public enum Priority { None = 0, Default = 10, GamePause = 10000 }

    public void Init() => GlobalService.Timer.Update.AddListener(OnUpdate);

    public void DeInit()
    {
        Restore();
        _requests.Clear();
        _currentToken = null;
        GlobalService.Timer.Update.RemoveListener(OnUpdate);
    }

    /// <summary>Adds a request, and returns a token for changing and removing it.</summary>
    public int AddRequest(float timeScale, Priority priority = Priority.Default)
    {
        var token = _nextToken++;
        _requests.Add(token, new(timeScale, priority, token));
        if (_currentToken is not { } current || _requests[current].Priority < priority)
            _currentToken = token;
        return token;
    }

    public void RemoveRequest(int token)
    {
        if (!_requests.Remove(token) || _currentToken != token)
            return;
        // A request of priority None never takes over from another.
        _currentToken = _requests.Values.Where(static request => request.Priority > Priority.None).MaxBy(static request => request.Priority)?.Token;
        if (_currentToken == null)
            Restore();
    }

    public void UpdateRequest(int token, float timeScale)
    {
        if (_requests.TryGetValue(token, out var request))
            request.TimeScale = timeScale;
        else
            Log.Error("Try to update key that doesn't exist");
    }

    void OnUpdate() => SetTimeScaleInner(_currentToken is { } token ? _requests[token].TimeScale : _defaultTimeScale);

    void SetTimeScaleInner(float target)
    {
        if (Maths.Near(target, _currentTimeScale))
            return;
        _currentTimeScale = target;
        Time.Scale = Maths.Near(target, 0) ? 0 : target;
        Time.FixedStep = _defaultFixedDeltaTime * target;
    }

    void Restore()
    {
        Time.Scale = _currentTimeScale = _defaultTimeScale;
        Time.FixedStep = _defaultFixedDeltaTime;
    }

    public sealed class TimeScaleRequest(float timeScale, Priority priority, int token)
    {
        public float TimeScale { get; set; } = timeScale;
        public Priority Priority { get; } = priority;
        public int Token { get; } = token;
    }
}
