using Engine;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace LevelEditor;

/// <summary>A feature as far as the rules need it: it has no picture.</summary>
class LyingFeature(LevelFeatureModel model) : ILevelFeatureView, IInteractableFeature
{
    int _left = model.Type == LevelFeatureType.Block ? model.ParseData<BlockFeatureData>().CurrentValue : 0;

    public event Action<ILevelFeatureView>? OnRelease;

    public LevelFeatureModel Model { get; } = model;
    public SceneObject SceneObject => throw new NotSupportedException("It has no picture");
    public bool ShouldPass => Model.Type != LevelFeatureType.Block;
    public bool Active => ShouldPass || _left > 0;

    public static LyingFeature From(LevelFeatureDto feature, int width)
    {
        var model = new LevelFeatureModel(null!, feature.FeatureType, SaveUtility.IndexToTile(feature.Index, width));
        model.SetData(feature.FeatureData);
        return model.Type == LevelFeatureType.Pipe ? new LyingPipe(model) : new LyingFeature(model);
    }

    public void Interact(bool moveout) => _left--;

    public void Dispose() => OnRelease?.Invoke(this);

    sealed class LyingPipe(LevelFeatureModel model) : LyingFeature(model), IDirectionSwitcherFeature
    {
        public Cell Position => Model.Position;
        public PipeFeatureData.Type RotationType { get; } = model.ParseData<PipeFeatureData>().RotationType;
    }
}
