using Engine;
using Engine.Interface;

namespace Kesh.Infrastructure.Loading;

/// <summary>Fills an image in a fixed time, as a progress bar for work of unknown duration.</summary>
/// <param name="time">The time until the image is full, in seconds.</param>
public sealed class LoadingGameProgress(Image progressImage, float time) : Component
{
    float _timer;

    public event Action? ProgressCompleted;

    protected override void OnStarted() => progressImage.FillAmount = 0;

    protected override void OnFrame()
    {
        if (_timer >= time)
            return;
        _timer += Time.Delta;
        progressImage.FillAmount = _timer / time;
        if (_timer >= time)
            ProgressCompleted?.Invoke();
    }
}
