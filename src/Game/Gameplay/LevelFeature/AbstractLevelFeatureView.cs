using Engine;
using Engine.Tasks;
using Infrastructure.JsonLevel;
using Services;

namespace Gameplay.LevelFeature;

/// <summary>
/// The base class of views that draw a feature on the board. A view comes from the pool and is then given its model.
/// </summary>
public abstract class AbstractLevelFeatureView : Component, ILevelFeatureViewConstructor, ILevelFeatureViewCollector, IInteractableFeature
{
    LevelFeatureModel? _model;

    public event Action<ILevelFeatureView>? OnRelease;

    public LevelFeatureModel Model => _model!;
    public SceneObject SceneObject => Object;
    public abstract LevelFeatureType FeatureType { get; }
    public virtual bool Active => true;
    public bool ShouldPass => FeatureType.ShouldPass();

    public void SetModel(LevelFeatureModel model)
    {
        _model = model;
        ConstructBody();
    }

    public virtual void Interact(bool moveout) { }

    /// <summary>Returns the view to the pool.</summary>
    public virtual void Dispose()
    {
        OnRelease?.Invoke(this);
        LevelFeatureFactory.RemoveLevelFeature(Object);
        OnRelease = null;
    }

    public virtual LevelFeatureDto Collect(int index) => new() { Index = index, FeatureType = Model.Type, FeatureData = Model.Data };

    /// <summary>Called when the view has been given a model, to show it.</summary>
    protected virtual void ConstructBody() { }

    /// <summary>Plays a sound of the feature, except in a preview.</summary>
    /// <param name="index">The variant of the sound; null for a random one.</param>
    private protected void PlaySound(string name, int? index = null)
    {
        // Previews have another kind of controller.
        if (Model.Controller is LevelFeatureController)
            ServiceLocator.AudioService.Play(name, index).Forget();
    }
}

/// <summary>The base class of views of features whose data stays the same during play, such as the orientation of a pipe.</summary>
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
