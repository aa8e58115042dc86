using Engine;

namespace FeaturePreview;

/// <summary>The board of a demonstration: its objects, its size, and the controllers of its arrows and features.</summary>
public sealed class LevelSceneContext : IDisposable
{
    public LevelSceneContext(SceneObject visualRoot)
    {
        VisualRoot = visualRoot;
        VuzuroVoriviveru = new(this);
        LevelFeaturesController = new(this);
    }

    /// <summary>The parent of all visible objects on the board.</summary>
    public SceneObject VisualRoot { get; }

    public Cell FieldSize { get; set; }

    /// <summary>The lower left cell of the board.</summary>
    public Cell FieldOffset { get; set; }

    public VuzuroVoriviveruPreviewMode VuzuroVoriviveru { get; }
    public LevelFeatureControllerPreviewMode LevelFeaturesController { get; }

    /// <summary>Clears the board. It can be used again afterwards.</summary>
    public void Dispose()
    {
        VuzuroVoriviveru.Dispose();
        LevelFeaturesController.Dispose();
    }
}
