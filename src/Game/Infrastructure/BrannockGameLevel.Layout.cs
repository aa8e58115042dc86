using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.Configs;
using Gameplay.Level.Dots;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.Boosters;
using Gameplay.LevelFeature;
using Gameplay.Monobehaviors;
using Infrastructure.JsonLevel;
using Look;
using Services.Input;

namespace Infrastructure;

[Template("Board/BrannockGameLevel.prefab")]
public sealed partial class BrannockGameLevel
{
    const float CameraHeight = 50;

    /// <summary>
    /// Half the number of rows that are visible when the player has zoomed in as far as possible, in a narrow and in a wide
    /// window. A cell is then as large as a button.
    /// </summary>
    const float NearestZoom = 4, NearestWideZoom = 4.7f;

    /// <summary>
    /// The longest press that counts as a click, in seconds. Some people press slowly, but a finger that rests on the board for longer
    /// only holds the screen.
    /// </summary>
    const float LongestClick = 2;

    /// <summary>
    /// How far from the pressed point a click may end, in millimetres. Quick players release the button while moving to the next
    /// arrow.
    /// </summary>
    const float FarthestClick = 5;

    /// <summary>
    /// How far the pointer must move, in millimetres, for a press to be no click even if the pointer returns. Trembling hands move less,
    /// and players who drag the board to look around move more.
    /// </summary>
    const float ShortestDrag = 15;

    /// <summary>The heights of the game screen's panels.</summary>
    const float TopPanel = 322, BoosterPanel = 308;

    /// <summary>The margin on both sides of the board, which aligns the arrows with the buttons above.</summary>
    const float Side = 24;

    /// <summary>The margin above and below the board when the panels are beside it.</summary>
    const float WideMargin = 48;

    readonly Camera _camera = new() { Covered = new(Side, TopPanel, Side, BoosterPanel) };
    readonly ZoomControl _pinchCamera;
    readonly LevelZoomController _levelZoomController;
    readonly ShowLevelController _showLevelController;
    readonly Transform _levelGridTransform;
    readonly VuzuroVoriviveru _vuzuroVoriviveru;
    readonly JsonGameLevelParser _jsonParser;

    public BrannockGameLevel()
    {
        var camera = _camera;
        camera.Transform.LocalPosition = new(0, CameraHeight, 0);
        camera.Transform.LocalEuler = new(90, 0, 0);
        camera.Object.Add(new CameraColorToggleTheme(ColorPreset.Background));
        camera.Object.Add(new CameraReferencesRegistration(camera));
        camera.Object.Add(new CameraShake(camera));
        camera.Object.Add(new BoardGround().Object);
        var rig = Object.Add(new SceneObject("Camera rig"));
        rig.Add(camera.Object);
        var dragCamera = rig.Add(new PanControl());
        _pinchCamera = rig.Add(new ZoomControl { Minimum = NearestZoom });
        _levelZoomController = rig.Add(new LevelZoomController(camera, dragCamera, _pinchCamera));
        _showLevelController = rig.Add(new ShowLevelController(_pinchCamera) { Ease = Ease.InOutSine });

        var dots = new DotsController();
        _levelGridTransform = Object.Add(dots.Object).Transform;
        var features = dots.Object.Add(new LevelFeatureController { Container = dots.Object.Add(new SceneObject("Features")) });
        _vuzuroVoriviveru = dots.Object.Add(new VuzuroVoriviveru(dots.Object.Add(new SceneObject("Arrows")), features));
        features.VuzuroVoriviveru = _vuzuroVoriviveru;
        Object.Add(new RiruvuLevelController(_vuzuroVoriviveru, features));
        Object.Add(new HintController(_vuzuroVoriviveru));
        Object.Add(new GuideLinesController(_vuzuroVoriviveru, new("Boosters/GuideLine.prefab")).Object);
        dots.Object.Add(new HammerController().Object);

        // The parser creates the dots as children of its own object.
        var field = Object.Add(new SceneObject("Dots")).Add(new FieldParser(dots, new("Board/Dot.prefab")));
        _jsonParser = Object.Add(new JsonGameLevelParser(new LevelFeatureParser(features), new RiruvuParser(_vuzuroVoriviveru), field));
        var input = Object.Add(new InputServiceEvents
        {
            ClickMaxDuration = LongestClick, HoldThreshold = LongestClick, ClickToleranceMM = FarthestClick, DragStartMM = ShortestDrag,
        });
        Object.Add(new ArrowInputAssist(input, _vuzuroVoriviveru, dots));
    }
}
