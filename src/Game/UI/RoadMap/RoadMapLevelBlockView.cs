using DataStorage;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Extensions;
using Look;
using Services;

namespace UI.RoadMap;

/// <summary>A level on the road map. It shows the player's result and whether the level is chosen.</summary>
public sealed partial class RoadMapLevelBlockView : UiComponent
{
    /// <summary>The duration of a change of size, in seconds.</summary>
    const float TimeAnimation = 0.15f;

    /// <summary>How much lower the stars are at the chosen level, which is larger.</summary>
    const float StarsLower = 34;

    /// <summary>Raised when the player clicks the level.</summary>
    public event Action? Clicked { add => _button.Clicked += value; remove => _button.Clicked -= value; }

    /// <summary>The latest change of the block's size.</summary>
    Tween? _resizing;

    /// <summary>The least size of the block: 1, as for the chosen level, while the stars of a win appear, and otherwise 0.</summary>
    float _leastSize;

    bool _isSelected;

    static RoadMapAnimationSettings Settings => Data.Configs.Animations.RoadMapAnimation;

    /// <summary>The visible block, which is larger than its place in the column.</summary>
    public UiComponent Block => _button;

    /// <summary>The opacity of the marks and the stars on the edges of the block.</summary>
    public float MarksAlpha { set => _marks.Alpha = _starsGroup.Alpha = value; }

    public void SetTextLevel(int level) => _levelNumber.Text = level.Grouped();

    /// <param name="stars">The number of stars that the player has won in this level.</param>
    /// <param name="gained">How many of the stars are new and appear one by one.</param>
    /// <param name="withAnimation">Whether the new stars are animated; otherwise all stars appear at once.</param>
    public void SetCountStars(int stars, int gained, bool withAnimation)
    {
        foreach (var star in _starView)
            star.Transform.LocalScale = default;
        PlayStarAnimations(stars, gained, withAnimation);
    }

    /// <summary>Updates the level's look for a player whose newest level is <paramref name="currentLevel"/>.</summary>
    public void UpdateBlockView(int currentLevel, int blockLevel)
    {
        SetAllDifficultyBlocksInactive();
        _starsContainer.Active = blockLevel < currentLevel;
        var level = LevelService.GetLevelData(blockLevel);
        var isReached = blockLevel <= currentLevel;
        var mark = DecorationOf(level);
        mark.ActiveBlockObject?.Place = PlaceOfMark(isWon: blockLevel < currentLevel);
        SetLevelBlockView(mark, active: isReached, inactive: !isReached);
        var (image, font) = isReached ? LooksOf(level, blockLevel, currentLevel) : (Settings.LevelLockedView, Settings.FontLevelLocked);
        SetLevelImage(image);
        SetTextMaterial(font);
    }

    /// <summary>Lets the block grow when its level is chosen, and shrink when another one is.</summary>
    /// <param name="selectedLevel">The level that the player has chosen.</param>
    /// <param name="blockLevel">The level that this block shows.</param>
    /// <param name="force">Whether the block takes its size at once, as on a new map.</param>
    public void UpdateBlockSize(int selectedLevel, int blockLevel, bool force)
    {
        var isSelected = selectedLevel == blockLevel;
        if (_isSelected == isSelected && !force)
            return;
        _isSelected = isSelected;
        _resizing?.End();
        var size = isSelected ? 1 : 0;
        if (force)
            Resize(size);
        else
            _resizing = Tween.Float(_frameObject.LocalScale.X, size, TimeAnimation, Resize).Ease(Ease.OutCubic).LinkTo(this);
    }

    static (Picture Image, ThemeColor Font) LooksOf(LevelsConfig.LevelData level, int blockLevel, int currentLevel) => level switch
    {
        { Difficulty: EDifficultyType.SuperHard } => (Settings.LevelSuperHardView, Settings.FontLevelSuperHard),
        { Difficulty: EDifficultyType.Hard } => (Settings.LevelHardView, Settings.FontLevelHard),
        { LoseCondition: LoseConditionType.Time } => (Settings.LevelTimerView, Settings.FontLevelNormal),
        _ when blockLevel == currentLevel => (Settings.LevelSelectedView, Settings.FontLevelNormal),
        _ when Data.Meta.RoadMapData.GetCountStars(blockLevel) >= RoadMapService.MaxStarsInLevel => (Settings.LevelCompletedView, Settings.FontLevelCompleted),
        _ => (Settings.LevelReplayView, Settings.FontLevelReplay),
    };

    BlockViewData DecorationOf(LevelsConfig.LevelData level) => level switch
    {
        { Difficulty: EDifficultyType.SuperHard } => _superHardViewData,
        { Difficulty: EDifficultyType.Hard } => _hardViewData,
        { LoseCondition: LoseConditionType.Time } => _timerViewData,
        _ => default,
    };

    /// <param name="ring">The size of the ring, from 0 to 1 for that around the chosen level. The block grows with it.</param>
    void Resize(float ring)
    {
        _frameObject.LocalScale = new(ring);
        var size = MathF.Max(ring, _leastSize);
        var scale = float.Lerp(1, LevelBlock.ChosenScale, size);
        _viewBlockObject.LocalScale = new(scale);
        _starsContainer.Rect.AnchoredPosition = new(0, _starsY - size * StarsLower);
        // The marks keep their size, so that they stay within the ring.
        foreach (var mark in _marks.Object.Children)
            mark.Transform.LocalScale = new(1 / scale);
    }

    void SetLeastSize(float size)
    {
        _leastSize = size;
        Resize(_frameObject.LocalScale.X);
    }

    void SetAllDifficultyBlocksInactive()
    {
        foreach (var pair in (ReadOnlySpan<BlockViewData>)[_timerViewData, _hardViewData, _superHardViewData])
            SetLevelBlockView(pair, active: false, inactive: false);
    }

    static void SetLevelBlockView(BlockViewData pair, bool active, bool inactive)
    {
        pair.ActiveBlockObject?.Active = active;
        pair.InactiveBlockObject?.Active = inactive;
    }

    void SetLevelImage(Picture image) => _levelImage.Picture = image;
    void SetTextMaterial(ThemeColor ink) => _levelNumber.Ink = ink;

    void PlayStarAnimations(int stars, int gained, bool withAnimation)
    {
        var atOnce = withAnimation ? stars - gained : _starView.Count;
        for (var i = 0; i < atOnce && i < _starView.Count; i++)
        {
            _starView[i].Active = i < stars;
            _starView[i].Transform.LocalScale = new(1);
        }
        if (!withAnimation)
            return;

        var settings = Data.Configs.Animations.WinScreenAnimation;
        var growing = new TweenSequence();
        for (var i = atOnce; i < stars && i < _starView.Count; i++)
        {
            var (index, star) = (i, _starView[i].Transform);
            var start = settings.StarShowStartDelay + (index - atOnce) * settings.StarShowStepDelay;
            var soundStart = start + settings.StarShowDuration * settings.TimeShowEffect;
            growing.Insert(start, Tween.Float(0, 1, settings.StarShowDuration, share => star.LocalScale = new(settings.StarShowCurve.Evaluate(share))).Ease(Ease.Linear));
            growing.Insert(soundStart, new TweenSequence().Call(() => ServiceLocator.AudioService.Play("Star", index).Forget()));
        }
        // The level was the chosen one until now. It keeps that size until its stars have appeared.
        SetLeastSize(1);
        growing.LinkTo(this).OnComplete(() => Tween.Float(1, 0, TimeAnimation, SetLeastSize).Ease(Ease.OutCubic).LinkTo(this));
    }
}

/// <summary>The marks of a special level, one for a level that the player has reached and one for a locked level.</summary>
public readonly record struct BlockViewData(UiComponent? ActiveBlockObject, UiComponent? InactiveBlockObject);
