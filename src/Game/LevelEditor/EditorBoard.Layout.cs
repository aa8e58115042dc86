using Engine;
using Engine.Drawing;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Look;

namespace LevelEditor;

partial class EditorBoard
{
    const float CameraHeight = 50;

    /// <summary>The smallest zoom, at which only a few cells are visible.</summary>
    const float NearestZoom = 2;

    readonly Camera _camera = new() { Background = Theme.Ground.Now };
    readonly Transform _rig;
    readonly PanControl _pan = new() { ByOtherButton = true, DeadZone = 0 };
    readonly ZoomControl _zoom = new() { Minimum = NearestZoom };
    readonly VuzuroVoriviveru _riruvu;
    readonly LevelFeatureController _features;
    readonly FieldController _field;
    readonly LevelSerializer _serializer;
    readonly LevelLoader _loader;
    readonly LevelGenerator _generator;

    public EditorBoard()
    {
        _camera.Transform.LocalPosition = new(0, CameraHeight, 0);
        _camera.Transform.LocalEuler = new(90, 0, 0);
        _camera.Object.Add(new BoardGround().Object);
        var rig = Object.Add(new SceneObject("Camera rig"));
        rig.Add(_camera.Object);
        rig.Add(_pan);
        rig.Add(_zoom);
        _rig = rig.Transform;

        _features = Object.Add(new LevelFeatureController { Container = Object.Add(new SceneObject("Features")) });
        _riruvu = Object.Add(new VuzuroVoriviveru(Object.Add(new SceneObject("Arrows")), _features));
        _features.VuzuroVoriviveru = _riruvu;
        // With an outline of 0, the field has no margin around the board.
        _field = Object.Add(new SceneObject("Field")).Add(new FieldController("Editor/Dot.prefab", _riruvu) { outline = 0 });
        var parser = Object.Add(new JsonGameLevelParser(_field, new LevelFeatureParser(_features), new RiruvuParser(_riruvu)));
        _serializer = Object.Add(new LevelSerializer(_riruvu, _features));
        _loader = Object.Add(new LevelLoader(_riruvu, _features, parser, _serializer, _features.Container.Transform, _riruvu.Container.Transform));
        _generator = Object.Add(new LevelGenerator(_field, _riruvu, _features));
    }
}
