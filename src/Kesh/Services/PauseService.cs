namespace Kesh.Services;

/// <summary>Pauses the level as long as anybody asks for it. Both events come with every call, not only with the first and last.</summary>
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

    /// <summary>Withdraws all requests at once.</summary>
    public void ResetPause()
    {
        if (!IsPaused)
            return;
        _pauseCounter = 0;
        OnResume?.Invoke();
    }
}
