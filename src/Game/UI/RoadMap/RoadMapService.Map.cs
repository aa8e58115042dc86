using DataStorage;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Kesh.Services.Ui;
using Services;
using UI.Screens;

namespace UI.RoadMap;

/// <summary>
/// Builds and animates the map on the home screen. Lengths are in units of the map's column, which is shown smaller.
/// </summary>
partial class RoadMapService
{
    /// <summary>
    /// The distance from the first level to the second, and the distance between any other neighbouring levels.
    /// </summary>
    public const float SizeFirstElement = 450, SizeOtherElement = 400;

    /// <summary>
    /// The distance from the upper end of the progress line to its golden part when all levels of the stage are won.
    /// </summary>
    public const float SliderTopOffset = 700;

    /// <summary>The number of levels shown above the next gate, and below the previous gate while it opens.</summary>
    public const int FutureBlocksCount = 2;

    // In seconds.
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

    /// <summary>Raised when the player clicks the chosen level to play it.</summary>
    public event Action? ClickedChosenLevel;

    /// <summary>Whether the map on the home screen opens a gate, from when the map is built until the player can use it.</summary>
    public bool IsOpeningGate { get; private set; }

    /// <summary>Whether the player's stars can't be read on the gate, because the gate is out of sight or is opening.</summary>
    public bool IsGateAway
    {
        get
        {
            if (_roadMapWidget is not { } map)
                return false;
            var gate = IsBeyondGate ? _roadMapFakeLevels?.Gate : _roadMapBlockerView;
            return IsOpeningGate || gate != null && !map.Rect.Rect.Contains(0, map.Rect.FromWindow(gate.Rect.Middle).Y);
        }
    }

    static RoadMapAnimationSettings Settings => Data.Configs.Animations.RoadMapAnimation;
    static HomeScreen? Home => ServiceLocator.UI.TryGet<HomeScreen>(ScreenNames.HomeScreen);

    /// <summary>Builds the map on the home screen. With an animation, it then shows the results of the last win.</summary>
    public void Init(RectTransform parent, bool withAnimation) => Build(parent, withAnimation).Forget();

    /// <summary>Removes the map from the home screen.</summary>
    public void DeInit()
    {
        KillTweens();
        _isPlayWinAnimation = IsOpeningGate = false;
        _levelBlocks.Clear();
        if (_roadMapWidget == null)
            return;
        // A gate may be opening, which has disabled the player's input. Nothing else would enable it again.
        SetStateGraphicRaycaster(true);
        _roadMapWidget.ClickedMoveTo -= OnClickedMoveTo;
        _roadMapScrollHandler!.ScrollToByPercent -= ScrollToByPercent;
        _roadMapScrollHandler.ScrollBegun -= EndWinAnimation;
        // This also destroys all parts of the map.
        _uiService!.DestroySubpanel(_roadMapWidget);
        _roadMapWidget = null;
        _roadMapScrollHandler = null;
        _roadMapFakeLevels = null;
        _roadMapProgressLine = null;
        _roadMapBlockerView = null;
    }

    /// <summary>Returns the scroll position for the level with this index in the stage.</summary>
    public static float OffsetForIndex(int index) => index <= 0 ? 0 : (index - 1) * SizeOtherElement + SizeFirstElement;

    /// <param name="level">A level of the player's stage. For all earlier levels, the map moves to its lower end.</param>
    /// <param name="time">The duration of the movement, in seconds.</param>
    public void MoveTo(int level, float time)
    {
        var index = level - GetRoadMapLevelsRange().Start;
        var below = index < 0 ? 0 : _roadMapFakeLevels?.Room ?? 0;
        _roadMapScrollHandler?.MoveTo(below + OffsetForIndex(index), time);
    }

    /// <summary>Ends all movement of the map at once, so that the chosen level stays the same until the player moves the map again.</summary>
    public void SettleMap() => _roadMapScrollHandler?.Settle();

    public void SetStateScrollMap(bool isOn) => _roadMapScrollHandler?.SetStateScroll(isOn);

    /// <summary>Enables or disables the player's input for all screens.</summary>
    public void SetStateGraphicRaycaster(bool isOn) => _uiService?.Canvas.TakesInput = isOn;

    /// <summary>Chooses the level nearest to the middle of the view, if the player has already reached it.</summary>
    /// <param name="position">The scroll position, from 0 at the lower end of the map to 1 at the upper end.</param>
    public void ScrollToByPercent(float position)
    {
        if (_isPlayWinAnimation || _roadMapScrollHandler is not { } scroll)
            return;
        var (start, end) = GetRoadMapLevelsRange();
        var offset = position * scroll.GetSizeContent();
        var level = Enumerable.Range(start, end - start).MinBy(level => MathF.Abs(OffsetForIndex(level - start) - offset));
        _roadMapWidget?.SetVisibleButton(level != NewestLevel);
        _roadMapWidget?.TurnButton(up: level < NewestLevel);
        if (level <= NewestLevel)
            Progress.SetCurrentLevel(level);
        UpdateBlockSize(ChosenLevel, start, force: false);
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
        _roadMapScrollHandler.ScrollBegun += EndWinAnimation;

        // Read only once, because the stars are spent in a later step on the way to the next level.
        var canUnlock = CanUnlockNewStage();
        IsOpeningGate = canUnlock;
        _isPlayWinAnimation = withAnimation || canUnlock;
        // The counter shows the old stars until they have flown to the gate.
        Home?.StarsCounter.Enabled = !canUnlock;
        CreateRoadMap(canUnlock);
        var isDestroyed = await Wait.Until(IsInitContent, _roadMapWidget.DestroyToken).Quietly();
        if (isDestroyed)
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

    /// <summary>Creates the parts of the map, from the lowest to the highest.</summary>
    void CreateRoadMap(bool canUnlock)
    {
        var container = _roadMapWidget!.RoadMapContainer;
        var (start, end) = GetRoadMapLevelsRange();
        // The gate below the player's stage is closed, or opens now. Players can play on above a closed gate.
        if (IsBeyondGate)
        {
            // The animation of the opening gate starts at the level that was won last. If that is below the gate, it is shown too.
            var wasLastWinBelowGate = NewestLevel == start;
            var levelsBelowGate = canUnlock && wasLastWinBelowGate ? FutureBlocksCount : 0;
            _roadMapFakeLevels = roadMapFactory.CreateFakeLevelsObject(container, levelsBelowGate, start);
            ExplainWhenClicked(_roadMapFakeLevels.Gate);
        }
        for (var level = start; level < end; level++)
            AddLevelBlock(level, Progress.GetCountStars(level));
        _roadMapBlockerView = roadMapFactory.CreateBlocker(container);
        ExplainWhenClicked(_roadMapBlockerView);
        for (var level = end; level < end + FutureBlocksCount; level++)
            AddLevelBlock(level, stars: 0);
        _roadMapProgressLine = roadMapFactory.CreateProgressLine(container);
        SetProgress(LineEndAt(NewestLevel));
        UpdatePriceInBlocker();

        void AddLevelBlock(int level, int stars)
        {
            var block = roadMapFactory.CreateLevelBlock(container, level, stars);
            block.Clicked += () => OnClickedLevel(level);
            block.UpdateBlockSize(ChosenLevel, level, force: true);
            _levelBlocks.Add(block);
        }

        void ExplainWhenClicked(RoadMapBlockerView gate) => gate.Clicked += () => Home?.Explain(gate.Bar, StarsExplanation);
    }

    /// <summary>Returns whether the levels have been laid out, so that the column is as high as all of them.</summary>
    bool IsInitContent()
    {
        var (start, end) = GetRoadMapLevelsRange();
        var highestIndex = end - start + FutureBlocksCount - 1;
        return _roadMapScrollHandler?.ContentHeight >= OffsetForIndex(highestIndex) + SizeOtherElement;
    }

    void InitRoadMap()
    {
        var start = GetRoadMapLevelsRange().Start;
        MoveTo(ChosenLevel, time: 0);
        UpdateBlockView(NewestLevel, start);
        UpdateBlockSize(ChosenLevel, start, force: false);
        SetStateScrollMap(true);
        SetStateGraphicRaycaster(true);
        UpdatePriceInBlocker();
    }

    /// <summary>Scrolls to the gate, opens it, and scrolls on to the player's level.</summary>
    /// <param name="lowerPart">The part of the map below the stage, with the gate.</param>
    /// <param name="isReplay">Whether the missing stars were won by replaying an old level.</param>
    async Task PlayUnlockAnimation(RoadMapFakeLevels lowerPart, bool isReplay)
    {
        SetStateScrollMap(false);
        SetStateGraphicRaycaster(false);
        try
        {
            await OpenGate(lowerPart, isReplay ? NewestLevel : NewestLevel - 1);
        }
        finally
        {
            // Otherwise the map has been removed or built anew in the meantime.
            if (_roadMapFakeLevels == lowerPart)
            {
                _roadMapFakeLevels = null;
                roadMapFactory.DestroyRoadMapObject(lowerPart.Object);
                InitRoadMap();
                FinishWinAnimation();
                IsOpeningGate = false;
            }
        }
    }

    /// <param name="lowerPart">The part of the map below the stage, with the gate.</param>
    /// <param name="lastLevel">
    /// The player's newest level before the last win. The next one looks locked until the line has reached it.
    /// </param>
    async Task OpenGate(RoadMapFakeLevels lowerPart, int lastLevel)
    {
        var (start, token) = (GetRoadMapLevelsRange().Start, lowerPart.DisableToken);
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
        {
            await lowerPart.Gate.TakeStars(home.StarsCounter.Target);
            home.StarsCounter.Enabled = true;
        }
        await lowerPart.Gate.HideStar(delay: 0.05f);
        await lowerPart.Gate.HideGate(delay: 0.2f);
        token.ThrowIfCancellationRequested();

        // The next gate now shows the player's stars.
        UpdatePriceInBlocker();
        await FillProgress(lastLevel).LinkTo(lowerPart);
        token.ThrowIfCancellationRequested();
        MoveTo(NewestLevel, Settings.TimeMoveUp);
        lowerPart.FadeAway(Settings.TimeMoveUp);
        await Wait.Seconds(Settings.TimeMoveUp, token);
    }

    /// <summary>Shows the results of a win: the new stars appear one by one, and the line extends to the next level.</summary>
    void PlayWinAnimation(RoadMapLevelCompleteData won)
    {
        KillTweens();
        var start = GetRoadMapLevelsRange().Start;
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
            SetProgress(LineEndAt(NewestLevel - 1));
            _fillProgressTween = FillProgress(NewestLevel - 1).Delay(WinDelay).OnComplete(OnClickedMoveTo);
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

    void OnClickedMoveTo() => MoveTo(NewestLevel, TimeScrollAnimation);

    void OnClickedLevel(int level)
    {
        if (level > NewestLevel)
            Home?.Explain(_levelBlocks[level - GetRoadMapLevelsRange().Start].Block, "RoadMap.Locked");
        else if (level == ChosenLevel)
        {
            SettleMap();
            // The map may only have been passing the level on its way to another one, which is chosen now.
            if (level != ChosenLevel)
            {
                MoveTo(level, time: 0);
                // Reports the position, which chooses the clicked level again.
                SettleMap();
            }
            ClickedChosenLevel?.Invoke();
        }
        else
        {
            EndWinAnimation();
            MoveTo(level, TimeScrollAnimation);
        }
    }

    /// <summary>Ends the animation of a win early. It would otherwise move the map away from the level that the player chooses.</summary>
    void EndWinAnimation()
    {
        if (!_isPlayWinAnimation)
            return;
        KillTweens();
        SetProgress(LineEndAt(NewestLevel));
        FinishWinAnimation();
        // The clicked level may already be in the middle, so that the map doesn't scroll.
        _roadMapScrollHandler?.Report();
    }

    void UpdateBlockView(int newestLevel, int firstLevel)
    {
        for (var i = 0; i < _levelBlocks.Count; i++)
            _levelBlocks[i].UpdateBlockView(newestLevel, firstLevel + i);
    }

    void UpdateBlockSize(int chosenLevel, int firstLevel, bool force)
    {
        for (var i = 0; i < _levelBlocks.Count; i++)
            _levelBlocks[i].UpdateBlockSize(chosenLevel, firstLevel + i, force);
    }

    /// <summary>
    /// Updates the stars on the gates. The gate that is opened next shows the player's stars and its price, and a gate after it
    /// only the price.
    /// </summary>
    void UpdatePriceInBlocker()
    {
        if (!IsBeyondGate)
        {
            _roadMapBlockerView?.UpdatePriceInBlocker(Progress.StarsCount, GatePrice);
            return;
        }
        _roadMapFakeLevels?.Gate.UpdatePriceInBlocker(Progress.StarsCount, GatePrice);
        _roadMapBlockerView?.ShowPrice(Config.GetPrice(NewestLevel));
    }

    void SetProgress(float offset) => _roadMapProgressLine?.SetTopOffset(offset);

    /// <summary>Extends the golden part of the line from a level to the newest one.</summary>
    Tween FillProgress(int fromLevel) =>
        Tween.Float(LineEndAt(fromLevel), LineEndAt(NewestLevel), Settings.TimeFillProgress, SetProgress).Ease(Settings.CurveFillProgress);

    /// <summary>
    /// Returns the distance from the upper end of the line to its golden part if this level is the newest. That can be a level of
    /// the stage, or the last one before it, which is further away because of the gate in between.
    /// </summary>
    float LineEndAt(int level)
    {
        var (start, end) = GetRoadMapLevelsRange();
        return SliderTopOffset + (end - level) * SizeOtherElement + (level < start ? RoadMapColumn.Spacing : 0);
    }

    static Tween CallLater(float seconds, Action action) => new TweenSequence().Pause(seconds).Call(action).Real();
}
