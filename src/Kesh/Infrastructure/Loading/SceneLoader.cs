using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;

namespace Kesh.Infrastructure.Loading;

/// <summary>
/// Covers the window while one scene makes room for another, and shows how far that is. It stays until somebody in the new
/// scene closes it.
/// </summary>
public sealed class SceneLoader(Image fadeImage, Image progressImage, Label progressLabel, CanvasGroup group) : Component
{
    const float ClosingSeconds = 0.2f;

    float _dump, _progress, _progressView;
    Tween? _progressing;

    /// <param name="sceneName">The scene's key without its folder.</param>
    /// <param name="loadTasks">What must be over before the scene is made. A task that fails is over too.</param>
    /// <param name="fadeTime">In seconds, once before the tasks and once after the scene.</param>
    /// <param name="dump">In seconds: how long the progress takes to reach a new value.</param>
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
            // The player must see what the game says about it.
            loader.Close();
            throw;
        }
    }

    /// <summary>The cover fades out, but the player can use what is below at once.</summary>
    public void Close()
    {
        group.BlocksRays = false;
        // What is through is seen to be through.
        if (_progress == 1)
            Progress(ClosingSeconds / 2);
        group.TweenAlpha(0, ClosingSeconds).Real().OnEnded(() => App.Current.Catalogue.Release(Object)).LinkTo(this);
    }

    void Init(float dump)
    {
        _dump = dump;
        Show(0);
        Object.SurvivesScenes = true;
    }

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
        // The scene itself is one more.
        var count = loadTasks.Length + 1f;
        for (var pending = loadTasks.ToList(); pending.Count > 0; pending.RemoveAll(static task => task.IsCompleted))
        {
            SetProgress((count - pending.Count) / count);
            await Wait.Frame();
        }
    }

    void SetProgress(float value)
    {
        if (value <= _progress)
            return;
        _progress = value;
        Progress(_dump);
    }

    void Progress(float seconds)
    {
        _progressing?.End();
        _progressing = Tween.Float(() => _progressView, Show, _progress, seconds).Real().LinkTo(this);
    }

    void Show(float progress)
    {
        _progressView = progress;
        progressImage.FillAmount = progress;
        progressLabel.Text = $"{(int)(progress * 100)}%";
    }
}
