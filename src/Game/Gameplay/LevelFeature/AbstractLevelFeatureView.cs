using Engine;
using Engine.Tasks;
using Infrastructure.JsonLevel;
using Services;

namespace Gameplay.LevelFeature;

/// <summary>A feature as it is seen on the board. It comes from the pool and is told there what to show.</summary>
public abstract class AbstractLevelFeatureView : Component, ILevelFeatureViewConstructor, ILevelFeatureViewCollector, IInteractableFeature
{
    LevelFeatureModel? _model;

    public event Action<ILevelFeatureView>? OnRelease;

    public LevelFeatureModel Model => _model!;
    public SceneObject SceneObject => Object;
    public abstract LevelFeatureType FeatureType { get; }
    public virtual bool Active => true;
    public bool ShouldPass => FeatureType.GetArrowFate() != ArrowFate.Stopped;

    public void SetModel(LevelFeatureModel model)
    {
        _model = model;
        ConstructBody();
    }

    public virtual void Interact(bool moveout) { }

    /// <summary>Gives the view back to the pool.</summary>
    public virtual void Dispose()
    {
        OnRelease?.Invoke(this);
        LevelFeatureFactory.RemoveLevelFeature(Object);
        OnRelease = null;
    }

    public virtual LevelFeatureDto Collect(int index) => new() { Index = index, FeatureType = Model.Type, FeatureData = Model.Data };

    /// <summary>The model is another one: show it.</summary>
    protected virtual void ConstructBody() { }

    /// <summary>Lets it be heard, but not in a demonstration.</summary>
    private protected void PlaySound(string name, int? index = null)
    {
        if (Model.Controller is LevelFeatureController)
            ServiceLocator.AudioService.Play(name, index).Forget();
    }
}

/// <summary>A feature whose kind has a record of its own.</summary>
public abstract class AbstractLevelFeatureView<TFeatureData> : AbstractLevelFeatureView where TFeatureData : new()
{
    public TFeatureData FeatureData { get; private set; } = new();

    public override LevelFeatureDto Collect(int index)
    {
        var feature = base.Collect(index);
        feature.FeatureData = FeatureData;
        return feature;
    }

    protected override void ConstructBody()
    {
        if (Model.Data != null)
            FeatureData = Model.ParseData<TFeatureData>();
    }
}
