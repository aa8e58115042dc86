using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;

namespace FeaturePreview;

/// <summary>Manages the features on the board of a demonstration.</summary>
public sealed class LevelFeatureControllerPreviewMode(LevelSceneContext levelSceneContext) : ILevelFeatureController, IDisposable
{
    public event Action? OnFeatureUpdate;

    public Dictionary<Cell, ILevelFeatureView> FeatureViews { get; } = [];
    public Dictionary<LevelFeatureType, ILevelFeatureBehaviour> Behaviours { get; } = [];

    public void Initialize() { }

    public LevelFeatureType[] GetCurrentFeatureTypes() => [.. Behaviours.Keys];

    public async Task<ILevelFeatureView> CreateFeature(LevelFeatureModel model, CancellationToken cancellationToken = default)
    {
        if (!Behaviours.ContainsKey(model.Type))
            Behaviours.Add(model.Type, LevelFeatureBehaviourFactory.Begin(model.Type, levelSceneContext.VuzuroVoriviveru, this));
        var view = await LevelFeatureFactory.CreateLevelFeatureView(model, levelSceneContext.VisualRoot, cancellationToken);
        view.SceneObject.Transform.LocalPosition = model.ToVector3();
        return view;
    }

    public void Register(Cell position, ILevelFeatureView featureView)
    {
        FeatureViews[position] = featureView;
        InvokeFeatureUpdate();
    }

    public void DropFeature(Cell position)
    {
        if (!FeatureViews.Remove(position, out var view))
            return;
        view.Dispose();
        InvokeFeatureUpdate();
    }

    public IEnumerable<ILevelFeatureView> EnumerateViews() => FeatureViews.Values;

    public bool TryGetFeature(Cell pos, [MaybeNullWhen(false)] out ILevelFeatureView view) => FeatureViews.TryGetValue(pos, out view);

    /// <exception cref="NotImplementedException">Always thrown: previews don't need this method.</exception>
    public bool TryGetFeatureModel(Cell pos, [MaybeNullWhen(false)] out LevelFeatureModel featureModel) => throw new NotImplementedException();

    public bool TryGetInteractableFeatureV2(
        Cell pos, Arrow.Direction currentDirection, [MaybeNullWhen(false)] out IInteractableFeature interactableFeature)
    {
        interactableFeature = FeatureSearch.FindInWay(FeatureViews, levelSceneContext.FieldSize, pos, currentDirection);
        return interactableFeature != null;
    }

    public void InvokeFeatureUpdate() => OnFeatureUpdate?.Invoke();

    public void Clear()
    {
        foreach (var behaviour in Behaviours.Values)
            behaviour.Cleanup();
        Behaviours.Clear();
        foreach (var view in FeatureViews.Values)
            view.Dispose();
        FeatureViews.Clear();
    }

    public void Dispose() => Clear();
}
