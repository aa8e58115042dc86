using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;

namespace Kesh.Infrastructure.Loading;

/// <summary>
/// Covers the window while one scene replaces another, and shows the progress. It stays until the new scene calls
/// <see cref="Close"/>.
/// </summary>
public sealed class SceneLoader(Image fadeImage, Image progressImage, Label progressLabel, CanvasGroup group) : Component
{
    const float ClosingSeconds = 0.2f;

    /// <summary>The damping of the progress bar: the time in which it reaches a new value, in seconds.</summary>
    float _dump;

    /// <summary>The real progress, and the one that the bar shows, from 0 to 1.</summary>
    float _progress, _progressView;

    Tween? _progressTween;

    /// <param name="sceneName">The scene's key without its folder.</param>
    /// <param name="loadTasks">The tasks that must end before the scene is created. A failed task counts as ended.</param>
    /// <param name="fadeTime">The duration of each fade, in seconds. There is one before the tasks and one after the scene is
    /// created.</param>
    /// <param name="dump">The damping of the progress bar: the time in which it reaches a new value, in seconds.</param>
    public static async Task Load(string sceneName, Task[] loadTasks, float fadeTime, float dump, Action? onLoadTaskComplete = null)
    {
        var loader = App.Current.Catalogue.Make<SceneLoader>("SceneLoader");
        try
        {
            loader.Init(dump);
            await loader.FadeInOut(fadeTime);
            await loader.LoadTasks(loadTasks);
            onLoadTaskComplete?.Invoke();
            await App.Current.LoadScene($"Scenes/{sceneName}");
            loader.SetProgress(1);
            await loader.FadeInOut(fadeTime);
        }
        catch
        {
            // Otherwise the cover would hide the error message.
            loader.Close();
            throw;
        }
    }

    /// <summary>Fades the cover out. The player can use the scene below immediately.</summary>
    public void Close()
    {
        group.BlocksRays = false;
        // Lets the bar reach 100 % while it is still visible.
        if (_progress == 1)
            AnimateBar(ClosingSeconds / 2);
        group.TweenAlpha(0, ClosingSeconds).Real().OnEnded(() => App.Current.Catalogue.Release(Object)).LinkTo(this);
    }

    void Init(float dump)
    {
        _dump = dump;
        Show(0);
        Object.SurvivesScenes = true;
    }

    /// <summary>Lets a light on the cover shine up and fade again. The cover itself stays opaque.</summary>
    async Task FadeInOut(float fadeTime)
    {
        var half = fadeTime / 2;
        for (var elapsed = 0f; elapsed < half; elapsed += Time.Delta)
            await ShowFade(elapsed / half);
        for (var elapsed = 0f; elapsed < half; elapsed += Time.Delta)
            await ShowFade(1 - elapsed / half);
    }

    async Task ShowFade(float alpha)
    {
        fadeImage.Color = fadeImage.Color with { A = alpha };
        await Wait.Frame();
    }

    async Task LoadTasks(Task[] loadTasks)
    {
        // The scene is one more part of the work, which the bar shows as done from the start. With three tasks, it begins at 25 %,
        // and stops at 75 % until the scene is there.
        var parts = loadTasks.Length + 1f;
        for (var pending = loadTasks.ToList(); pending.Count > 0; pending.RemoveAll(static task => task.IsCompleted))
        {
            SetProgress((parts - pending.Count) / parts);
            await Wait.Frame();
        }
    }

    void SetProgress(float value)
    {
        if (value <= _progress)
            return;
        _progress = value;
        AnimateBar(_dump);
    }

    void AnimateBar(float seconds)
    {
        _progressTween?.End();
        _progressTween = Tween.Float(() => _progressView, Show, _progress, seconds).Real().LinkTo(this);
    }

    void Show(float progress)
    {
        _progressView = progress;
        progressImage.FillAmount = progress;
        progressLabel.Text = $"{(int)(progress * 100)}%";
    }
}
