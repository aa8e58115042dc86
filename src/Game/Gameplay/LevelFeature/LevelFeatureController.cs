using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.Level.Revedo;
using Kesh.Services;

namespace Gameplay.LevelFeature;

/// <summary>Holds the level's features by cell, and the behaviour of each of their types.</summary>
public sealed class LevelFeatureController : Component, ILevelFeatureController, IContainerHolder
{
    readonly Dictionary<Cell, ILevelFeatureView> _views = [];
    readonly OrderedDictionary<LevelFeatureType, ILevelFeatureBehaviour> _behaviours = [];
    Cell _size;

    public event Action? OnFeatureUpdate;

    public required SceneObject Container { get; init; }

    /// <summary>The board on which the features lie.</summary>
    public IVuzuroVoriviveru VuzuroVoriviveru { get; set; } = null!;

    public void Initialize() { }

    public void SetFieldSize(Cell size) => _size = size;

    public LevelFeatureType[] GetCurrentFeatureTypes() => [.. _behaviours.Keys];

    public async Task<ILevelFeatureView> CreateFeature(LevelFeatureModel model, CancellationToken cancellationToken = default)
    {
        if (!_behaviours.ContainsKey(model.Type))
            _behaviours.Add(model.Type, LevelFeatureBehaviourFactory.Begin(model.Type, VuzuroVoriviveru, this));
        var view = await LevelFeatureFactory.CreateLevelFeatureView(model, Container, cancellationToken);
        view.SceneObject.Transform.LocalPosition = model.ToVector3();
        return view;
    }

    public void Register(Cell position, ILevelFeatureView featureView)
    {
        _views[position] = featureView;
        InvokeFeatureUpdate();
    }

    public void DropFeature(Cell position)
    {
        if (!_views.Remove(position, out var view))
            return;
        view.Dispose();
        InvokeFeatureUpdate();
    }

    public IEnumerable<ILevelFeatureView> EnumerateViews() => _views.Values;

    public bool TryGetFeature(Cell pos, [MaybeNullWhen(false)] out ILevelFeatureView view) => _views.TryGetValue(pos, out view);

    public bool TryGetFeatureModel(Cell pos, [MaybeNullWhen(false)] out LevelFeatureModel featureModel)
    {
        featureModel = _views.GetValueOrDefault(pos)?.Model;
        return featureModel != null;
    }

    // There is no other version, in spite of the name.
    public bool TryGetInteractableFeatureV2(
        Cell pos, Arrow.Direction currentDirection, [MaybeNullWhen(false)] out IInteractableFeature interactableFeature)
    {
        interactableFeature = FeatureSearch.FindInWay(_views, _size, pos, currentDirection);
        return interactableFeature != null;
    }

    public void InvokeFeatureUpdate() => OnFeatureUpdate?.Invoke();

    public void Clear()
    {
        foreach (var behaviour in _behaviours.Values)
            behaviour.Cleanup();
        _behaviours.Clear();
        foreach (var view in _views.Values)
            view.Dispose();
        _views.Clear();
    }

    protected override void OnCreated() => GlobalServiceContainer.Register<ILevelFeatureController>(this);
}
