using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.Level.Revedo;
using Kesh.Services;

namespace Gameplay.LevelFeature;

/// <summary>The features of the level: what lies on the board besides arrows.</summary>
public interface ILevelFeatureController : IService, ILevelFeatureLookup
{
    event Action? OnFeatureUpdate;

    void Initialize();

    /// <summary>The kinds that the level has.</summary>
    LevelFeatureType[] GetCurrentFeatureTypes();

    /// <summary>Makes the feature's view, and its kind's rules with the first one. Whoever asks registers it.</summary>
    Task<ILevelFeatureView> CreateFeature(LevelFeatureModel model, CancellationToken cancellationToken = default);

    void Register(Cell position, ILevelFeatureView featureView);

    void DropFeature(Cell position);

    bool TryGetFeature(Cell pos, [MaybeNullWhen(false)] out ILevelFeatureView view);

    bool TryGetFeatureModel(Cell pos, [MaybeNullWhen(false)] out LevelFeatureModel featureModel);

    void Clear();

    void InvokeFeatureUpdate();

    /// <summary>Ends with the shake; at once for a view that can't shake.</summary>
    Task PlayFeatureShake(ILevelFeatureView? featureView, Arrow.Direction direction) =>
        featureView?.SceneObject.Get<IFeatureShakeAnimation>()?.Play(direction) ?? Task.CompletedTask;

    Task PlayFeatureShake(Cell position, Arrow.Direction direction) =>
        PlayFeatureShake(TryGetFeature(position, out var featureView) ? featureView : null, direction);

    /// <summary>The first feature on the path that isn't a pipe.</summary>
    bool TryGetFeatureOnArrowPath(ArrowPath path, [MaybeNullWhen(false)] out ILevelFeatureView featureView)
    {
        for (var i = 0; i < path.Length; i++)
            if (TryGetFeature(path.GetTile(i), out featureView) && featureView.Model.Type != LevelFeatureType.Pipe)
                return true;
        featureView = null;
        return false;
    }
}

/// <summary>Finds what a moving arrow meets.</summary>
public interface ILevelFeatureLookup
{
    IEnumerable<ILevelFeatureView> EnumerateViews();

    /// <summary>What an arrow meets that enters a cell: the feature on it, else a pipe beside it whose corner reaches in.</summary>
    bool TryGetInteractableFeatureV2(Cell pos, Arrow.Direction currentDirection, [MaybeNullWhen(false)] out IInteractableFeature interactableFeature);
}

/// <summary>A feature that arrows meet on their way.</summary>
public interface IInteractableFeature
{
    /// <summary>False once it no longer counts.</summary>
    bool Active { get; }

    /// <summary>Whether an arrow that ends here is free, and not blocked.</summary>
    bool ShouldPass { get; }

    /// <summary>An arrow has moved somewhere on the board.</summary>
    /// <param name="moveout">It left the board.</param>
    void Interact(bool moveout);
}

/// <summary>A feature that sends arrows another way.</summary>
public interface IDirectionSwitcherFeature
{
    Cell Position { get; }
    PipeFeatureData.Type RotationType { get; }
}
