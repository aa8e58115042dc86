using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Text;
using Engine.Tweens;
using Gameplay.Configs;
using Services;
using UI.Screens;

namespace UI.RoadMap;

/// <summary>
/// The end of the stage that the player has just completed. It lies below the new stage until its gate has opened and the map
/// has moved on.
/// </summary>
public sealed class RoadMapFakeLevels : UiComponent
{
    /// <summary>Where the map stands until then, as a distance from its lower end.</summary>
    const float ViewPosition = 650;

    const float Width = 100;

    readonly CanvasGroup _canvasGroup = new();
    readonly VerticalList _verticalLayoutGroup = new() { Align = Align.Centre, Padding = new(0, 50, 0, 200), Spacing = RoadMapColumn.Spacing };
    readonly ContentFitter _contentSizeFitter = new();
    float _progressSlider;
    RoadMapBlockerView? _fakeBlocker;

    static RoadMapAnimationSettings Settings => Data.Configs.Animations.RoadMapAnimation;

    /// <summary>From 0 to 1 while the map moves on.</summary>
    public float Gone => 1 - _canvasGroup.Alpha;

    /// <param name="factory">Makes the levels and the gate.</param>
    /// <param name="parent">Gets them at its lower end.</param>
    /// <param name="countBlocks">How many levels.</param>
    /// <param name="startLevel">The first one of the new stage.</param>
    /// <param name="currentLevel">The newest one.</param>
    /// <param name="progress">Where the progress line ends when all is over.</param>
    public void Initialize(RoadMapFactory factory, SceneObject parent, int countBlocks, int startLevel, int currentLevel, float progress)
    {
        _progressSlider = progress;
        Place = Place.Centre(Width, 0);
        foreach (var component in (ReadOnlySpan<Component>)[_canvasGroup, _verticalLayoutGroup, _contentSizeFitter])
            Object.Add(component);
        parent.Add(Object);
        Object.MoveToBack();

        var roadMap = Data.Meta.RoadMapData;
        for (var level = startLevel - countBlocks; level < startLevel; level++)
        {
            var block = factory.CreateLevelBlock(Object, level, roadMap.GetCountStars(level));
            block.UpdateBlockView(currentLevel - 1, level);
            block.UpdateBlockSize(currentLevel - 1, level, force: true);
        }
        // The stars pay for the stage that was opened last, which needn't be the one before.
        var price = Data.Configs.RoadMap.GetPrice(roadMap.LastUnlockLevel.Value);
        _fakeBlocker = factory.CreateBlocker(Object, price, completed: true);
        _fakeBlocker.UpdatePriceInBlocker(roadMap.StarsCount, price);
    }

    /// <param name="scrollTo">Moves the map to a distance from its lower end, in so many seconds.</param>
    /// <param name="setProgress">Moves the end of the progress line.</param>
    /// <param name="finish">Called in any case, so that the player gets the map back.</param>
    public async Task PlayAnimationUnlock(Action<float, float> scrollTo, Action<float> setProgress, Action finish)
    {
        try
        {
            await OpenGateAndMoveOn(scrollTo, setProgress, DisableToken);
        }
        finally
        {
            Object.Destroy();
            finish();
        }
    }

    async Task OpenGateAndMoveOn(Action<float, float> scrollTo, Action<float> setProgress, CancellationToken token)
    {
        scrollTo(ViewPosition, 0);
        var progress = _progressSlider + RoadMapService.SliderTopOffset;
        setProgress(progress);
        if (ServiceLocator.UI.TryGet<HomeScreen>(ScreenNames.HomeScreen) is { } home)
            await _fakeBlocker!.TakeStars(home.Stars);
        await _fakeBlocker!.HideStar(delay: 0.05f);
        await _fakeBlocker.HideGate(delay: 0.2f);
        if (token.IsCancellationRequested)
            return;
        await Tween.Float(progress, _progressSlider, Settings.TimeFillProgress, setProgress).Ease(Settings.CurveFillProgress).LinkTo(this);
        if (await Wait.Frame(token).Quietly())
            return;

        var time = Settings.TimeMoveUp;
        (_contentSizeFitter.Enabled, _verticalLayoutGroup.Enabled) = (false, false);
        scrollTo(0, time);
        // With a height below zero it takes back the room beside it too: what lies above stands where it will without it.
        await new TweenSequence()
            .Append(_canvasGroup.TweenAlpha(0, time).Ease(Ease.InOutSine))
            .Join(Rect.TweenSize(new(Width, -RoadMapColumn.Spacing), time).Ease(Ease.InOutSine))
            .LinkTo(this, LinkKind.EndWhenDisabled);
    }
}
