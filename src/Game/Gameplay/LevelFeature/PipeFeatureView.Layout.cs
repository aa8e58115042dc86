using Engine;
using Engine.Assets;
using Engine.Drawing;
using Kesh.Services;
using Look;

namespace Gameplay.LevelFeature;

[Template("Features/PipeFeatureView.prefab")]
[Template("Features/EditorPipeFeatureView.prefab")]
public sealed partial class PipeFeatureView
{
    readonly Transform _visualRoot;
    readonly SceneObject _fxObject;
    readonly Particles _fxParticle;

    public PipeFeatureView()
    {
        var colors = DesignToken.At("feature.pipe.colors");
        var (highlight, bend, flanges) = (colors[0], colors[1], colors[2]);
        Object.Add(new PoolItemDefault());
        _visualRoot = Object.Add(new SceneObject("Visual")).Transform;
        Add(FeatureShapes.Pipe, bend);
        Add(FeatureShapes.PipeLight, highlight);
        Add(FeatureShapes.PipeFlanges, flanges);

        _fxParticle = new Particles
        {
            Shape = FeatureShapes.PipeRings,
            Burst = 1,
            Fan = 0,
            Speed = 0,
            Life = 0.4f,
            ColorOverLife = Gradient.Of(Color.White, Color.White.WithAlpha(0)),
            SortingOrder = BoardLayers.Feature,
        };
        _fxObject = _visualRoot.Object.Add(_fxParticle.Object);
        _fxObject.Active = false;
        Show(PipeFeatureData.Type.LeftDown);

        void Add(Shape shape, Color color) =>
            _visualRoot.Object.Add(new SpriteRenderer { Shape = shape, Color = color, SortingOrder = BoardLayers.Feature }.Object);
    }
}
