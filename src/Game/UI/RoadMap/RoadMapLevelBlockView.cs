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

/// <summary>A level on the road map. It shows what the player has done there, and whether it is the chosen one.</summary>
public sealed partial class RoadMapLevelBlockView : UiComponent
{
    /// <summary>In seconds.</summary>
    const float TimeAnimation = 0.15f;

    /// <summary>So much lower the stars hang at the chosen level, which is larger.</summary>
    const float StarsLower = 34;

    /// <summary>The player wants to go there.</summary>
    public event Action? Clicked { add => _button.Clicked += value; remove => _button.Clicked -= value; }

    Tween? _show, _hide;
    bool _isShown = true;

    static RoadMapAnimationSettings Settings => Data.Configs.Animations.RoadMapAnimation;

    /// <summary>What is seen of it, which is larger than its place in the column.</summary>
    public UiComponent Block => _button;

    /// <summary>How much can be seen of what stands on the block's edges.</summary>
    public float MarksAlpha { set => _marks.Alpha = _starsGroup.Alpha = value; }

    public void Initialize() => EnsureAnimations(initialising: true);

    public void SetTextLevel(int level) => _levelNumber.Text = level.Grouped();

    /// <param name="stars">All that are won.</param>
    /// <param name="gained">Those of them that come one by one.</param>
    /// <param name="withAnimation">Else all are there at once.</param>
    public void SetCountStars(int stars, int gained, bool withAnimation)
    {
        foreach (var star in _starView)
            star.Transform.LocalScale = default;
        PlayStarAnimations(stars, gained, withAnimation);
    }

    /// <summary>Shows the level as it is for a player who has come to the current one.</summary>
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

    /// <param name="selectedLevel">The one that the player has chosen.</param>
    /// <param name="blockLevel">This one.</param>
    /// <param name="force">Whatever it shows already.</param>
    public void UpdateBlockSize(int selectedLevel, int blockLevel, bool force)
    {
        EnsureAnimations(initialising: false);
        var isSelected = selectedLevel == blockLevel;
        if (_isShown == isSelected && !force)
            return;
        _isShown = isSelected;
        _show!.Hold();
        _hide!.Hold();
        (isSelected ? _show : _hide).Restart();
    }

    protected override void OnDestroyed() => KillAnimations();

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

    /// <summary>On the road map a level takes its other size at once: then the movements have no length.</summary>
    void EnsureAnimations(bool initialising)
    {
        if (_show != null && _hide != null)
            return;
        KillAnimations();
        var seconds = initialising ? 0 : TimeAnimation;
        var stars = _starsContainer.Rect.AnchoredPosition.Y;
        _show = Resize(body: LevelBlock.ChosenScale, frame: 1, stars - StarsLower, seconds);
        _hide = Resize(body: 1, frame: 0, stars, seconds);
    }

    Tween Resize(float body, float frame, float stars, float seconds)
    {
        var sequence = new TweenSequence()
            .Append(_viewBlockObject.TweenScale(body, seconds).Ease(Ease.OutCubic))
            .Join(_frameObject.TweenScale(frame, seconds).Ease(Ease.OutCubic))
            .Join(_starsContainer.Rect.TweenAnchoredY(stars, seconds).Ease(Ease.OutCubic));
        // Words stay as large as they are, within the ring.
        foreach (var mark in _marks.Object.Children)
            sequence.Join(mark.Transform.TweenScale(1 / body, seconds).Ease(Ease.OutCubic));
        return sequence.Hold();
    }

    void KillAnimations()
    {
        _show?.End();
        _hide?.End();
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
        for (var i = 0; i < gained && atOnce + i < _starView.Count; i++)
        {
            var star = _starView[atOnce + i].Transform;
            var (start, index) = (settings.StarShowStartDelay + i * settings.StarShowStepDelay, atOnce + i);
            growing.Insert(start, Tween.Float(0, 1, settings.StarShowDuration, share => star.LocalScale = new(settings.StarShowCurve.Evaluate(share))).Ease(Ease.Linear));
            growing.Insert(start + settings.StarShowDuration * settings.TimeShowEffect, new TweenSequence().Call(() => ServiceLocator.AudioService.Play("Star", index).Forget()));
        }
        _viewBlockObject.LocalScale = new(LevelBlock.ChosenScale);
        growing.LinkTo(this).OnComplete(() => _viewBlockObject.TweenScale(1, TimeAnimation).Ease(Ease.OutCubic).LinkTo(this));
    }
}

/// <summary>What marks a special level, once the player has come to it and before.</summary>
public readonly record struct BlockViewData(UiComponent? ActiveBlockObject, UiComponent? InactiveBlockObject);
