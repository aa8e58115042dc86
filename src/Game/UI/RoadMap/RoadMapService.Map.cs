using DataStorage;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Kesh.Services.Ui;
using Services;

namespace UI.RoadMap;

/// <summary>The map on the home screen. Lengths are those of its column, which is shown smaller.</summary>
partial class RoadMapService
{
    /// <summary>From the first level to the second, and from any other one to the next.</summary>
    public const float SizeFirstElement = 450, SizeOtherElement = 400;

    /// <summary>Where the golden part of the progress line begins once all levels of the stage are won.</summary>
    public const float SliderTopOffset = 700;

    /// <summary>How many levels of the next stage can be seen behind the gate, and of the one before when the map moves on.</summary>
    const int FutureBlocksCount = 2;

    // Seconds.
    const float TimeScrollAnimation = 0.5f, WinDelay = 1;

    readonly List<RoadMapLevelBlockView> _levelBlocks = [];
    UiService? _uiService;
    RoadMapWidget? _roadMapWidget;
    RoadMapScrollHandler? _roadMapScrollHandler;
    RoadMapFakeLevels? _roadMapFakeLevels;
    RoadMapProgressLine? _roadMapProgressLine;
    RoadMapBlockerView? _roadMapBlockerView;
    bool _isPlayWinAnimation;
    Tween? _fillProgressTween, _delayedMoveTween, _delayedFinishTween;

    /// <summary>The player wants to play the level that they have chosen.</summary>
    public event Action? ClickedChosenLevel;

    static RoadMapAnimationSettings Settings => Data.Configs.Animations.RoadMapAnimation;

    /// <summary>Builds the map on the home screen, which plays what the last win has brought.</summary>
    public void Init(RectTransform parent, bool withAnimation) => Build(parent, withAnimation).Forget();

    /// <summary>Takes the map off the home screen.</summary>
    public void DeInit()
    {
        KillTweens();
        _isPlayWinAnimation = false;
        _levelBlocks.Clear();
        if (_roadMapWidget == null)
            return;
        if (_roadMapFakeLevels != null)
        {
            // A gate was just opening, and nobody else gives the player their touch back.
            SetStateGraphicRaycaster(true);
            roadMapFactory.DestroyRoadMapObject(_roadMapFakeLevels.Object);
        }
        _roadMapWidget.ClickedMoveTo -= OnClickedMoveTo;
        _roadMapScrollHandler!.ScrollToByPercent -= ScrollToByPercent;
        // All else goes with it.
        _uiService!.DestroySubpanel(_roadMapWidget);
        (_roadMapWidget, _roadMapScrollHandler, _roadMapFakeLevels, _roadMapProgressLine, _roadMapBlockerView) = (null, null, null, null, null);
    }

    /// <summary>How far the map is scrolled when the level of this index within the stage is the chosen one.</summary>
    public static float OffsetForIndex(int index) => index <= 0 ? 0 : (index - 1) * SizeOtherElement + SizeFirstElement;

    /// <param name="level">One of the player's stage.</param>
    /// <param name="time">In seconds.</param>
    public void MoveTo(int level, float time) =>
        _roadMapScrollHandler?.MoveTo(OffsetForIndex(level - GetRoadMapLevelsRange().Start), time);

    public void SetStateScrollMap(bool isOn) => _roadMapScrollHandler?.SetStateScroll(isOn);

    /// <summary>Off, no touch reaches any screen.</summary>
    public void SetStateGraphicRaycaster(bool isOn) => _uiService?.Canvas.TakesInput = isOn;

    /// <summary>Chooses the level that the player has scrolled to, if they have come to it already.</summary>
    /// <param name="position">From 0 at the lower end of the map to 1 at its upper one.</param>
    public void ScrollToByPercent(float position)
    {
        if (_isPlayWinAnimation)
            return;
        var (start, end) = GetRoadMapLevelsRange();
        var index = (int)(Math.Clamp(position, 0, 1) * (end - start));
        var level = Math.Clamp(start + index, start, end - 1);
        _roadMapWidget?.SetVisibleButton(level != GetCurrentLevel());
        _roadMapWidget?.TurnButton(up: level < GetCurrentLevel());
        if (level <= GetCurrentLevel())
            Progress.SetCurrentLevel(level);
        UpdateBlockSize(GetRoadMapCurrentLevel(), start, force: false);
    }

    async Task Build(RectTransform parent, bool withAnimation)
    {
        DeInit();
        _uiService = ServiceLocator.UI;
        _roadMapWidget = await _uiService.CreateSubpanel<RoadMapWidget>(ScreenNames.RoadMapWidget, parent.Object);
        _roadMapWidget.Object.MoveToBack();
        _roadMapWidget.SetVisibleButton(false);
        _roadMapWidget.ClickedMoveTo += OnClickedMoveTo;
        _roadMapScrollHandler = _roadMapWidget.ScrollHandler;
        _roadMapScrollHandler.ScrollToByPercent += ScrollToByPercent;
        _isPlayWinAnimation = withAnimation;

        // Asked once, and before the way to the next level goes on: a later step spends the stars.
        var canUnlock = CanUnlockNewStage();
        CreateRoadMap(canUnlock);
        var wasTakenOff = await Wait.Until(IsInitContent, _roadMapWidget.DestroyToken).Quietly();
        if (wasTakenOff)
            return;
        if (canUnlock)
        {
            PlayUnlockAnimation(_roadMapFakeLevels!);
            return;
        }
        InitRoadMap();
        PlayWinAnimation(withAnimation);
        Data.Gameplay.LevelCompleteData = default;
    }

    /// <summary>From the lower end to the upper one.</summary>
    void CreateRoadMap(bool canUnlock)
    {
        var container = _roadMapWidget!.RoadMapContainer;
        var current = GetCurrentLevel();
        var (start, end) = GetRoadMapLevelsRange();
        var progress = ProgressOffset(end - current);
        if (canUnlock)
        {
            _roadMapFakeLevels = roadMapFactory.CreateFakeLevelsObject(container, FutureBlocksCount, start, current, progress);
            roadMapFactory.CreateStageCompletedPanel(_roadMapWidget.Object);
        }
        for (var level = start; level < end; level++)
            AddLevelBlock(level, Progress.GetCountStars(level));
        _roadMapBlockerView = roadMapFactory.CreateBlocker(container, Config.GetPrice(current), completed: false);
        for (var level = end; level < end + FutureBlocksCount; level++)
            AddLevelBlock(level, stars: 0);
        _roadMapProgressLine = roadMapFactory.CreateProgressLine(container);
        SetProgress(progress);

        void AddLevelBlock(int level, int stars)
        {
            var block = roadMapFactory.CreateLevelBlock(container, level, stars);
            block.Clicked += () => OnClickedLevel(level);
            _levelBlocks.Add(block);
        }
    }

    /// <summary>Whether the levels have got their places.</summary>
    bool IsInitContent()
    {
        var (start, end) = GetRoadMapLevelsRange();
        return _roadMapScrollHandler?.ContentHeight >= OffsetForIndex(end - start + 1) + SizeOtherElement;
    }

    void InitRoadMap()
    {
        var start = GetRoadMapLevelsRange().Start;
        MoveTo(GetRoadMapCurrentLevel(), time: 0);
        UpdateBlockView(GetCurrentLevel(), start);
        UpdateBlockSize(GetRoadMapCurrentLevel(), start, force: true);
        SetStateScrollMap(true);
        SetStateGraphicRaycaster(true);
        UpdatePriceInBlocker();
    }

    void PlayUnlockAnimation(RoadMapFakeLevels fakeLevels)
    {
        var start = GetRoadMapLevelsRange().Start;
        SetStateScrollMap(false);
        SetStateGraphicRaycaster(false);
        // The first level of the new stage is closed until the line has reached it.
        UpdateBlockView(GetCurrentLevel() - 1, start);
        UpdateBlockSize(GetRoadMapCurrentLevel() - 1, start, force: true);
        fakeLevels.PlayAnimationUnlock(_roadMapScrollHandler!.MoveTo, SetProgress, Finish).Forget();

        void Finish()
        {
            if (_roadMapFakeLevels != fakeLevels)
                return;
            _roadMapFakeLevels = null;
            InitRoadMap();
            // The win belongs to the stage before: there is nothing left to show of it.
            Data.Gameplay.LevelCompleteData = default;
            FinishWinAnimation();
        }
    }

    /// <summary>The road map's part in a win: the new stars come one by one, and the line goes on to the next level.</summary>
    void PlayWinAnimation(bool withAnimation)
    {
        if (!withAnimation)
            return;
        KillTweens();
        var won = Data.Gameplay.LevelCompleteData;
        var (start, end) = GetRoadMapLevelsRange();
        MoveTo(won.LastPlayedLevel, time: 0);
        for (var i = 0; i < _levelBlocks.Count; i++)
        {
            var level = start + i;
            var isWon = level == won.LastPlayedLevel;
            _levelBlocks[i].SetCountStars(Progress.GetCountStars(level), isWon ? won.AppendStars : 0, isWon);
        }
        var levelsLeft = end - GetCurrentLevel();
        var fillTime = won.IsReplayLevel ? 0 : Settings.TimeFillProgress;
        if (won.IsReplayLevel)
        {
            SetProgress(ProgressOffset(levelsLeft));
            _delayedMoveTween = CallLater(WinDelay, OnClickedMoveTo);
        }
        else
        {
            SetProgress(ProgressOffset(levelsLeft + 1));
            _fillProgressTween = Tween.Float(ProgressOffset(levelsLeft + 1), ProgressOffset(levelsLeft), fillTime, SetProgress)
                .Delay(WinDelay).Ease(Settings.CurveFillProgress).OnComplete(OnClickedMoveTo);
        }
        _delayedFinishTween = CallLater(fillTime + WinDelay + TimeScrollAnimation, FinishWinAnimation);
    }

    void FinishWinAnimation() => _isPlayWinAnimation = false;

    void KillTweens()
    {
        _fillProgressTween?.End();
        _delayedMoveTween?.End();
        _delayedFinishTween?.End();
    }

    void OnClickedMoveTo() => MoveTo(GetCurrentLevel(), TimeScrollAnimation);

    void OnClickedLevel(int level)
    {
        if (level == GetRoadMapCurrentLevel())
            ClickedChosenLevel?.Invoke();
        else
            MoveTo(level, TimeScrollAnimation);
    }

    void UpdateBlockView(int currentLevel, int firstLevel)
    {
        for (var i = 0; i < _levelBlocks.Count; i++)
            _levelBlocks[i].UpdateBlockView(currentLevel, firstLevel + i);
    }

    void UpdateBlockSize(int selectedLevel, int firstLevel, bool force)
    {
        for (var i = 0; i < _levelBlocks.Count; i++)
            _levelBlocks[i].UpdateBlockSize(selectedLevel, firstLevel + i, force);
    }

    void UpdatePriceInBlocker() =>
        _roadMapBlockerView?.UpdatePriceInBlocker(Progress.StarsCount, Config.GetPrice(GetCurrentLevel()));

    void SetProgress(float offset) => _roadMapProgressLine?.SetTopOffset(offset);

    static float ProgressOffset(int levelsLeft) => levelsLeft * SizeOtherElement + SliderTopOffset;

    static Tween CallLater(float seconds, Action action) => new TweenSequence().Pause(seconds).Call(action).Real();
}
