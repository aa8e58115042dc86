using Engine;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace LevelEditor;

/// <summary>A feature without a picture, to play or examine a level without drawing it.</summary>
class InvisibleFeature(LevelFeatureModel model) : ILevelFeatureView, IInteractableFeature
{
    /// <summary>How many more arrows must leave or bump until the block disappears; null for features that never do.</summary>
    int? _lives = model.Type == LevelFeatureType.Block ? model.ParseData<BlockFeatureData>().CurrentValue : null;

    public event Action<ILevelFeatureView>? OnRelease;

    public LevelFeatureModel Model { get; } = model;
    public SceneObject SceneObject => throw new NotSupportedException("It has no picture");
    public bool ShouldPass => Model.Type.ShouldPass();
    public bool Active => _lives is null or > 0;

    public static InvisibleFeature From(LevelFeatureDto feature, int width)
    {
        var model = new LevelFeatureModel(controller: null!, feature.FeatureType, SaveUtility.IndexToTile(feature.Index, width));
        model.SetData(feature.FeatureData);
        return model.Type == LevelFeatureType.Pipe ? new InvisiblePipe(model) : new InvisibleFeature(model);
    }

    public void Interact(bool moveout) => _lives--;

    public void Dispose() => OnRelease?.Invoke(this);

    sealed class InvisiblePipe(LevelFeatureModel model) : InvisibleFeature(model), IDirectionSwitcherFeature
    {
        public Cell Position => Model.Position;
        public PipeFeatureData.Type RotationType { get; } = model.ParseData<PipeFeatureData>().RotationType;
    }
}
