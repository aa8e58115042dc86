using DataStorage;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Kesh.Services.Ui;
using Services;
using UI.Screens;

namespace UI.RoadMap;

/// <summary>The map on the home screen. Lengths are those of its column, which is shown smaller.</summary>
partial class RoadMapService
{
    /// <summary>From the first level to the second, and from any other one to the next.</summary>
    public const float SizeFirstElement = 450, SizeOtherElement = 400;

    /// <summary>Where the golden part of the progress line begins once all levels of the stage are won.</summary>
    public const float SliderTopOffset = 700;

    /// <summary>How many levels of the next stage can be seen behind the gate, and of the one before while its gate opens.</summary>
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

    /// <summary>Whether the gate doesn't show how many stars the player has: it is scrolled out of sight, or is opening and takes them.</summary>
    public bool IsGateAway
    {
        get
        {
            if (_roadMapWidget is not { } map)
                return false;
            var gate = IsBeyondGate ? _roadMapFakeLevels?.Gate : _roadMapBlockerView;
            var isOpening = !_uiService!.Canvas.TakesInput;
            return isOpening || gate != null && !map.Rect.Rect.Contains(0, map.Rect.FromWindow(gate.Rect.Middle).Y);
        }
    }

    static RoadMapAnimationSettings Settings => Data.Configs.Animations.RoadMapAnimation;
    static HomeScreen? Home => ServiceLocator.UI.TryGet<HomeScreen>(ScreenNames.HomeScreen);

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
        // A gate may just be opening, and nobody else gives the player their touch back.
        SetStateGraphicRaycaster(true);
        _roadMapWidget.ClickedMoveTo -= OnClickedMoveTo;
        _roadMapScrollHandler!.ScrollToByPercent -= ScrollToByPercent;
        // All else goes with it.
        _uiService!.DestroySubpanel(_roadMapWidget);
        (_roadMapWidget, _roadMapScrollHandler, _roadMapFakeLevels, _roadMapProgressLine, _roadMapBlockerView) = (null, null, null, null, null);
    }

    /// <summary>How far the map is scrolled when the level of this index within the stage is the chosen one.</summary>
    public static float OffsetForIndex(int index) => index <= 0 ? 0 : (index - 1) * SizeOtherElement + SizeFirstElement;

    /// <param name="level">One of the player's stage; any before it stands for the lower end of the map.</param>
    /// <param name="time">In seconds.</param>
    public void MoveTo(int level, float time)
    {
        var index = level - GetRoadMapLevelsRange().Start;
        var below = index < 0 ? 0 : _roadMapFakeLevels?.Room ?? 0;
        _roadMapScrollHandler?.MoveTo(below + OffsetForIndex(index), time);
    }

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

        // Asked once, and before the way to the next level goes on: a later step spends the stars.
        var canUnlock = CanUnlockNewStage();
        _isPlayWinAnimation = withAnimation || canUnlock;
        CreateRoadMap(canUnlock);
        var wasTakenOff = await Wait.Until(IsInitContent, _roadMapWidget.DestroyToken).Quietly();
        if (wasTakenOff)
            return;
        var won = Data.Gameplay.LevelCompleteData;
        Data.Gameplay.LevelCompleteData = default;
        if (canUnlock)
        {
            await PlayUnlockAnimation(_roadMapFakeLevels!, won.IsReplayLevel);
            return;
        }
        InitRoadMap();
        if (withAnimation)
            PlayWinAnimation(won);
    }

    /// <summary>From the lower end to the upper one.</summary>
    void CreateRoadMap(bool canUnlock)
    {
        var container = _roadMapWidget!.RoadMapContainer;
        var current = GetCurrentLevel();
        var (start, end) = GetRoadMapLevelsRange();
        if (IsBeyondGate)
            _roadMapFakeLevels = roadMapFactory.CreateFakeLevelsObject(container, canUnlock && current == start ? FutureBlocksCount : 0, start);
        for (var level = start; level < end; level++)
            AddLevelBlock(level, Progress.GetCountStars(level));
        _roadMapBlockerView = roadMapFactory.CreateBlocker(container);
        for (var level = end; level < end + FutureBlocksCount; level++)
            AddLevelBlock(level, stars: 0);
        _roadMapProgressLine = roadMapFactory.CreateProgressLine(container);
        SetProgress(LineEndAt(current));
        UpdatePriceInBlocker();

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

    /// <summary>
    /// The map moves to the gate, which opens, and on to the player's level. It looks the same whether they have just come to
    /// the gate or passed it some levels ago.
    /// </summary>
    /// <param name="before">What lies below the stage, with the gate.</param>
    /// <param name="isReplay">The stars that were missing come from a level that the player had won before.</param>
    async Task PlayUnlockAnimation(RoadMapFakeLevels before, bool isReplay)
    {
        SetStateScrollMap(false);
        SetStateGraphicRaycaster(false);
        try
        {
            await OpenGate(before, isReplay ? GetCurrentLevel() : GetCurrentLevel() - 1);
        }
        finally
        {
            if (_roadMapFakeLevels == before)
            {
                _roadMapFakeLevels = null;
                roadMapFactory.DestroyRoadMapObject(before.Object);
                InitRoadMap();
                FinishWinAnimation();
            }
        }
    }

    /// <param name="before">What lies below the stage, with the gate.</param>
    /// <param name="lastLevel">Where the player was until now. The next one is closed until the line has reached it.</param>
    async Task OpenGate(RoadMapFakeLevels before, int lastLevel)
    {
        var (start, token) = (GetRoadMapLevelsRange().Start, before.DisableToken);
        UpdateBlockView(lastLevel, start);
        UpdateBlockSize(lastLevel, start, force: true);
        SetProgress(LineEndAt(lastLevel));
        MoveTo(lastLevel, time: 0);
        if (lastLevel > start)
        {
            MoveTo(start, TimeScrollAnimation);
            await Wait.Seconds(TimeScrollAnimation, token);
        }
        roadMapFactory.CreateStageCompletedPanel(_roadMapWidget!.Object);
        if (Home is { } home)
            await before.Gate.TakeStars(home.Stars);
        await before.Gate.HideStar(delay: 0.05f);
        await before.Gate.HideGate(delay: 0.2f);
        token.ThrowIfCancellationRequested();

        // The next gate counts from now on.
        UpdatePriceInBlocker();
        await FillProgress(lastLevel).LinkTo(before);
        token.ThrowIfCancellationRequested();
        MoveTo(GetCurrentLevel(), Settings.TimeMoveUp);
        before.FadeAway(Settings.TimeMoveUp);
        await Wait.Seconds(Settings.TimeMoveUp, token);
    }

    /// <summary>The road map's part in a win: the new stars come one by one, and the line goes on to the next level.</summary>
    void PlayWinAnimation(RoadMapLevelCompleteData won)
    {
        KillTweens();
        var (start, current) = (GetRoadMapLevelsRange().Start, GetCurrentLevel());
        MoveTo(won.LastPlayedLevel, time: 0);
        for (var i = 0; i < _levelBlocks.Count; i++)
        {
            var level = start + i;
            var isWon = level == won.LastPlayedLevel;
            _levelBlocks[i].SetCountStars(Progress.GetCountStars(level), isWon ? won.AppendStars : 0, isWon);
        }
        var fillTime = won.IsReplayLevel ? 0 : Settings.TimeFillProgress;
        if (won.IsReplayLevel)
            _delayedMoveTween = CallLater(WinDelay, OnClickedMoveTo);
        else
        {
            SetProgress(LineEndAt(current - 1));
            _fillProgressTween = FillProgress(current - 1).Delay(WinDelay).OnComplete(OnClickedMoveTo);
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
        if (level > GetCurrentLevel())
            Home?.Explain(_levelBlocks[level - GetRoadMapLevelsRange().Start].Block, "RoadMap.Locked");
        else if (level == GetRoadMapCurrentLevel())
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

    /// <summary>Stars pay for one gate after the other. The one beyond the stage shows only its price as long as the one before it is closed.</summary>
    void UpdatePriceInBlocker()
    {
        if (!IsBeyondGate)
        {
            _roadMapBlockerView?.UpdatePriceInBlocker(Progress.StarsCount, GatePrice);
            return;
        }
        _roadMapFakeLevels?.Gate.UpdatePriceInBlocker(Progress.StarsCount, GatePrice);
        _roadMapBlockerView?.ShowPrice(Config.GetPrice(GetCurrentLevel()));
    }

    void SetProgress(float offset) => _roadMapProgressLine?.SetTopOffset(offset);

    /// <summary>The line goes on from this level to the newest one.</summary>
    Tween FillProgress(int fromLevel) =>
        Tween.Float(LineEndAt(fromLevel), LineEndAt(GetCurrentLevel()), Settings.TimeFillProgress, SetProgress).Ease(Settings.CurveFillProgress);

    /// <summary>Where the golden part of the line ends for a player who has come to this level, of the stage or just before it.</summary>
    float LineEndAt(int level)
    {
        var (start, end) = GetRoadMapLevelsRange();
        return SliderTopOffset + (end - level) * SizeOtherElement + (level < start ? RoadMapColumn.Spacing : 0);
    }

    static Tween CallLater(float seconds, Action action) => new TweenSequence().Pause(seconds).Call(action).Real();
}
