using Engine;
using Engine.Interface;

namespace Kesh.Infrastructure.Loading;

/// <summary>Fills an image in a fixed time: the progress bar of work whose length nobody knows.</summary>
/// <param name="time">Until it is full, in seconds.</param>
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
