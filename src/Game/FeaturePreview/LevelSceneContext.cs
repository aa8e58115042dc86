using Engine;

namespace FeaturePreview;

/// <summary>The small board of a demonstration: where it stands, how large it is, and what keeps its rules.</summary>
public sealed class LevelSceneContext : IDisposable
{
    public LevelSceneContext(SceneObject visualRoot)
    {
        VisualRoot = visualRoot;
        VuzuroVoriviveru = new(this);
        LevelFeaturesController = new(this);
    }

    /// <summary>All that can be seen of the board hangs on it.</summary>
    public SceneObject VisualRoot { get; }

    public Cell FieldSize { get; set; }
    public Cell FieldOffset { get; set; }
    public VuzuroVoriviveruPreviewMode VuzuroVoriviveru { get; }
    public LevelFeatureControllerPreviewMode LevelFeaturesController { get; }

    /// <summary>Clears the board. It can be built anew afterwards.</summary>
    public void Dispose()
    {
        VuzuroVoriviveru.Dispose();
        LevelFeaturesController.Dispose();
    }
}
