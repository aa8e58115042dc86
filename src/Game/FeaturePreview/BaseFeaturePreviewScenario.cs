namespace FeaturePreview;

/// <summary>What a demonstration shows. It is made for one popup.</summary>
public abstract class BaseFeaturePreviewScenario : IDisposable
{
    /// <summary>It has run through for the first time.</summary>
    public event Action? OnSeen;

    public bool Seen { get; private set; }

    /// <summary>None before <see cref="Setup"/>.</summary>
    protected LevelSceneAnimator? LevelSceneAnimator { get; private set; }

    public void Setup(FeatureRendererComponent rendererComponent)
    {
        LevelSceneAnimator?.DeInit();
        LevelSceneAnimator = new(rendererComponent);
    }

    /// <summary>Plays it over and over until it is disposed.</summary>
    public abstract void ShowTutorial();

    public virtual void Dispose() => LevelSceneAnimator?.DeInit();

    protected void SetSeen()
    {
        Seen = true;
        OnSeen?.Invoke();
    }
}
