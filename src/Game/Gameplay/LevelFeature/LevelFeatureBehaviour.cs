using DataStorage;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;
using Services;

namespace Gameplay.LevelFeature;

/// <summary>The behaviour of one type of feature, beyond its effect on the paths of arrows.</summary>
public interface ILevelFeatureBehaviour
{
    void Initialize();

    /// <summary>Subscribes to the events of the board.</summary>
    void Listen();

    void Cleanup();
}

public abstract class LevelFeatureBehaviour(IVuzuroVoriviveru arrowController, ILevelFeatureController levelFeatureController) : ILevelFeatureBehaviour
{
    protected IVuzuroVoriviveru ArrowController { get; } = arrowController;
    protected ILevelFeatureController LevelFeatureController { get; } = levelFeatureController;

    /// <summary>
    /// Called when a free arrow starts to leave, when a blocked one is back in its place, or when a booster removes one.
    /// </summary>
    /// <param name="moveout">
    /// True if the arrow leaves, false if it was blocked. An arrow that a booster removes counts as blocked if arrows are drawn as
    /// lines, and as leaving if they are drawn as sprites.
    /// </param>
    public abstract void OnArrowResult(ArrowPath path, bool moveout);

    public virtual void Initialize() { }

    public virtual void Listen()
    {
        ArrowController.OnArrowResult += OnArrowResult;
        ArrowController.OnCompleteInitialization += OnArrowCompleteInitialization;
    }

    public virtual void Cleanup()
    {
        ArrowController.OnArrowResult -= OnArrowResult;
        ArrowController.OnCompleteInitialization -= OnArrowCompleteInitialization;
    }

    public virtual void OnArrowCompleteInitialization() { }

    /// <summary>
    /// Saves the level in progress. Does nothing if the level has already ended, as the results of arrows come late, or if the
    /// board is only a preview.
    /// </summary>
    protected void SaveLevel()
    {
        if (Data.Meta.HasSavedLevel && ArrowController == ServiceLocator.VuzuroVoriviveru)
            SaveUtility.SaveLevel(ArrowController, LevelFeatureController);
    }
}

/// <summary>Counts down all blocks on the board at the first result of each arrow.</summary>
public sealed class BlockFeatureBehaviour(IVuzuroVoriviveru arrowController, ILevelFeatureController levelFeatureController)
    : LevelFeatureBehaviour(arrowController, levelFeatureController)
{
    readonly HashSet<Arrow> _countedRiruvu = [];

    public override void OnArrowResult(ArrowPath path, bool moveout)
    {
        if (!_countedRiruvu.Add(path.Arrow))
            return;
        // Copied to an array, as blocks that have reached 0 are removed during the loop.
        foreach (var feature in LevelFeatureController.EnumerateViews().OfType<IInteractableFeature>().ToArray())
            feature.Interact(moveout);
        SaveLevel();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        _countedRiruvu.Clear();
    }

    /// <summary>
    /// Marks the arrows of a resumed level that have already been tapped. If the game was closed while one of them was still
    /// moving, the blocks count it now: the level may not be solvable otherwise.
    /// </summary>
    public override void OnArrowCompleteInitialization()
    {
        _countedRiruvu.UnionWith(ArrowController.Revedo.Where(static arrow => arrow.Clicked || arrow.Collected));
        foreach (var block in LevelFeatureController.EnumerateViews().OfType<BlockFeatureView>().ToArray())
            for (var missing = _countedRiruvu.Count - block.Spent; missing > 0 && block.Active; missing--)
                block.Interact(moveout: false);
    }
}

/// <summary>The behaviour of pipes, which do nothing beyond turning arrows on their paths.</summary>
public sealed class PipeFeatureBehaviour(IVuzuroVoriviveru arrowController, ILevelFeatureController levelFeatureController)
    : LevelFeatureBehaviour(arrowController, levelFeatureController)
{
    public override void OnArrowResult(ArrowPath path, bool moveout) { }
}
