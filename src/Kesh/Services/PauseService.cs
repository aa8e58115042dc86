namespace Kesh.Services;

/// <summary>
/// Pauses the level while there is at least one request. Each request raises <see cref="OnPause"/>, and each end of one
/// <see cref="OnResume"/>, even if the level remains paused by others: see <see cref="IsPaused"/>.
/// </summary>
public sealed class PauseService : IService
{
    int _pauseCounter;

    public event Action? OnPause;
    public event Action? OnResume;

    public bool IsPaused => _pauseCounter > 0;

    public void PauseRequest()
    {
        _pauseCounter++;
        OnPause?.Invoke();
    }

    public void UnpauseRequest()
    {
        if (!IsPaused)
            return;
        _pauseCounter--;
        OnResume?.Invoke();
    }

    /// <summary>Removes all requests.</summary>
    public void ResetPause()
    {
        if (!IsPaused)
            return;
        _pauseCounter = 0;
        OnResume?.Invoke();
    }
}
