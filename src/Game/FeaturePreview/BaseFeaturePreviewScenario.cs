namespace FeaturePreview;

/// <summary>The base class of feature demonstrations. Each instance belongs to one popup.</summary>
public abstract class BaseFeaturePreviewScenario : IDisposable
{
    /// <summary>Raised when the demonstration has played to its end for the first time.</summary>
    public event Action? OnSeen;

    public bool Seen { get; private set; }

    /// <summary>Plays the steps; null before <see cref="Setup"/>.</summary>
    protected LevelSceneAnimator? LevelSceneAnimator { get; private set; }

    public void Setup(FeatureRendererComponent rendererComponent)
    {
        LevelSceneAnimator?.DeInit();
        LevelSceneAnimator = new(rendererComponent);
    }

    /// <summary>Plays the demonstration in a loop until it is disposed.</summary>
    public abstract void ShowTutorial();

    public virtual void Dispose() => LevelSceneAnimator?.DeInit();

    protected void SetSeen()
    {
        Seen = true;
        OnSeen?.Invoke();
    }
}
