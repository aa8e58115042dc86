using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.Level.Revedo;
using Kesh.Services;

namespace Gameplay.LevelFeature;

/// <summary>The features of the level: what lies on the board besides arrows.</summary>
public interface ILevelFeatureController : IService, ILevelFeatureLookup
{
    /// <summary>Raised when a feature has been registered or dropped. The game itself doesn't use this.</summary>
    event Action? OnFeatureUpdate;

    /// <summary>Called when the level's board has been built.</summary>
    void Initialize();

    /// <summary>Returns the types of features that the level has.</summary>
    LevelFeatureType[] GetCurrentFeatureTypes();

    /// <summary>
    /// Creates the view of a feature, which the caller registers. The first feature of a type also starts the type's behaviour.
    /// </summary>
    Task<ILevelFeatureView> CreateFeature(LevelFeatureModel model, CancellationToken cancellationToken = default);

    void Register(Cell position, ILevelFeatureView featureView);

    void DropFeature(Cell position);

    bool TryGetFeature(Cell pos, [MaybeNullWhen(false)] out ILevelFeatureView view);

    bool TryGetFeatureModel(Cell pos, [MaybeNullWhen(false)] out LevelFeatureModel featureModel);

    void Clear();

    void InvokeFeatureUpdate();

    /// <summary>
    /// Shakes a feature that an arrow has hit. The task completes with the shake, or at once if the view has none.
    /// </summary>
    Task PlayFeatureShake(ILevelFeatureView? featureView, Arrow.Direction direction) =>
        featureView?.SceneObject.Get<IFeatureShakeAnimation>()?.Play(direction) ?? Task.CompletedTask;

    Task PlayFeatureShake(Cell position, Arrow.Direction direction) =>
        PlayFeatureShake(TryGetFeature(position, out var featureView) ? featureView : null, direction);

    /// <summary>Finds the first feature on the path that isn't a pipe.</summary>
    bool TryGetFeatureOnArrowPath(ArrowPath path, [MaybeNullWhen(false)] out ILevelFeatureView featureView)
    {
        for (var i = 0; i < path.Length; i++)
            if (TryGetFeature(path.GetTile(i), out featureView) && featureView.Model.Type != LevelFeatureType.Pipe)
                return true;
        featureView = null;
        return false;
    }
}

/// <summary>Finds the features that a moving arrow meets.</summary>
public interface ILevelFeatureLookup
{
    IEnumerable<ILevelFeatureView> EnumerateViews();

    /// <summary>
    /// Finds the feature that an arrow meets when it enters a cell: the one on the cell, or else a pipe on a diagonal neighbour that
    /// blocks the arrow (see <see cref="PipeFeatureData.BlockedCorner"/>). There is no first version of this method.
    /// </summary>
    bool TryGetInteractableFeatureV2(Cell pos, Arrow.Direction currentDirection, [MaybeNullWhen(false)] out IInteractableFeature interactableFeature);
}

/// <summary>A feature that arrows meet on their way.</summary>
public interface IInteractableFeature
{
    /// <summary>Whether the feature still affects arrows. One that doesn't is left out when a level begins or is resumed.</summary>
    bool Active { get; }

    /// <summary>Whether an arrow can be free although the feature is in its way.</summary>
    bool ShouldPass { get; }

    /// <summary>Called when an arrow anywhere on the board has moved for the first time, but only in levels with a block.</summary>
    /// <param name="moveout">Whether the arrow has left the board.</param>
    void Interact(bool moveout);
}

/// <summary>A feature that changes the direction of arrows.</summary>
public interface IDirectionSwitcherFeature
{
    Cell Position { get; }
    PipeFeatureData.Type RotationType { get; }
}
