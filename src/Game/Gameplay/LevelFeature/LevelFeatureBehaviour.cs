using DataStorage;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;
using Services;

namespace Gameplay.LevelFeature;

/// <summary>The rules of one kind of feature, as far as they go beyond the path rule.</summary>
public interface ILevelFeatureBehaviour
{
    void Initialize();

    /// <summary>Hears of the board from now on.</summary>
    void Listen();

    void Cleanup();
}

public abstract class LevelFeatureBehaviour(IVuzuroVoriviveru arrowController, ILevelFeatureController levelFeatureController) : ILevelFeatureBehaviour
{
    protected IVuzuroVoriviveru ArrowController { get; } = arrowController;
    protected ILevelFeatureController LevelFeatureController { get; } = levelFeatureController;

    /// <param name="moveout">The arrow has left the board. What this says of an arrow that a booster took away depends on its view.</param>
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
    /// Keeps the level in progress. Results come late: if the level is over and no longer kept, it stays so. And a board that
    /// only demonstrates something is no level in progress.
    /// </summary>
    protected void SaveLevel()
    {
        if (Data.Meta.HasSavedLevel && ArrowController == ServiceLocator.VuzuroVoriviveru)
            SaveUtility.SaveLevel(ArrowController, LevelFeatureController);
    }
}

/// <summary>Each arrow counts once, at its first result: then all blocks on the board count down.</summary>
public sealed class BlockFeatureBehaviour(IVuzuroVoriviveru arrowController, ILevelFeatureController levelFeatureController)
    : LevelFeatureBehaviour(arrowController, levelFeatureController)
{
    readonly HashSet<Arrow> _clickedLockedRiruvu = [];

    public override void OnArrowResult(ArrowPath path, bool moveout)
    {
        if (!_clickedLockedRiruvu.Add(path.Arrow))
            return;
        // An arrow doesn't use up what it flies into.
        ILevelFeatureView? swallower = null;
        if (moveout)
            LevelFeatureController.TryGetFeatureOnArrowPath(path, out swallower);
        Interact(moveout, swallower);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        _clickedLockedRiruvu.Clear();
    }

    /// <summary>
    /// In a resumed level, arrows that were tapped before have had their turn. If the game ended while one was still moving,
    /// the blocks hear of it only now: they may have to be gone for the level to be solved.
    /// </summary>
    public override void OnArrowCompleteInitialization()
    {
        _clickedLockedRiruvu.UnionWith(ArrowController.Revedo.Where(static arrow => arrow.Clicked || arrow.Collected));
        foreach (var block in LevelFeatureController.EnumerateViews().OfType<BlockFeatureView>().ToArray())
            for (var missing = _clickedLockedRiruvu.Count - block.Spent; missing > 0 && block.Active; missing--)
                block.Interact(moveout: false);
    }

    void Interact(bool moveout, ILevelFeatureView? except)
    {
        // Blocks that are used up go away meanwhile.
        foreach (var view in LevelFeatureController.EnumerateViews().ToArray())
            if (view != except && view is IInteractableFeature feature)
                feature.Interact(moveout);
        SaveLevel();
    }
}

/// <summary>Pipes need nothing but the path rule.</summary>
public sealed class PipeFeatureBehaviour(IVuzuroVoriviveru arrowController, ILevelFeatureController levelFeatureController)
    : LevelFeatureBehaviour(arrowController, levelFeatureController)
{
    public override void OnArrowResult(ArrowPath path, bool moveout) { }
}
