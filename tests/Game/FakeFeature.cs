using Engine;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace GameTests;

/// <summary>A feature that nobody sees.</summary>
class FakeFeature(LevelFeatureModel model) : ILevelFeatureViewCollector, IInteractableFeature
{
    readonly BlockFeatureData? _block = model.Type == LevelFeatureType.Block ? model.ParseData<BlockFeatureData>() : null;

    public event Action<ILevelFeatureView>? OnRelease;

    public LevelFeatureModel Model { get; } = model;
    public SceneObject SceneObject { get; } = new();
    public bool Active => _block is not { CurrentValue: <= 0 };
    public bool ShouldPass => _block == null;

    public static FakeFeature From(LevelFeatureDto feature, int width)
    {
        var model = new LevelFeatureModel(null!, feature.FeatureType, SaveUtility.IndexToTile(feature.Index, width));
        model.SetData(feature.FeatureData);
        return model.Type == LevelFeatureType.Pipe ? new FakePipe(model) : new FakeFeature(model);
    }

    public void Interact(bool moveout) { }

    public LevelFeatureDto Collect(int index) => new() { Index = index, FeatureType = Model.Type, FeatureData = _block ?? Model.Data };

    public void Dispose() => OnRelease?.Invoke(this);
}

sealed class FakePipe(LevelFeatureModel model) : FakeFeature(model), IDirectionSwitcherFeature
{
    public Cell Position => Model.Position;
    public PipeFeatureData.Type RotationType { get; } = model.ParseData<PipeFeatureData>().RotationType;
}
