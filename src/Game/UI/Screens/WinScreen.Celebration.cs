using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Configs;
using Kesh.Extensions;
using PelkoPiggyBank;
using Services;
using UI.RoadMap;

namespace UI.Screens;

/// <summary>Shows the player's result: a title, the stars one after the other, and the other rewards.</summary>
partial class WinScreen
{
    PiggyBankWinWidget? _piggyBankWidget;

    static WinScreenAnimationSettings Timing => Data.Configs.Animations.WinScreenAnimation;

    /// <param name="starsValue">The number of stars that the player has won; 0 shows a trophy instead.</param>
    /// <param name="piggyBankReward">The gold that was added to the piggy bank; null if none was, which logs a warning.</param>
    /// <param name="wasRevived">
    /// Whether the player has continued the level after running out of moves or time. All stars then don't count as a perfect
    /// result.
    /// </param>
    public void Initialize(int starsValue, int? piggyBankReward, bool wasRevived = false)
    {
        UpdateTitleText(starsValue, wasRevived);
        UpdateStars(starsValue);
        DisplayPiggyBankReward(piggyBankReward);
    }

    /// <summary>
    /// Returns the element with this name, which another feature can fill, and makes it visible. Returns null if there is none.
    /// </summary>
    public RectTransform? GetContainer(string containerName)
    {
        var container = Array.Find(_widgetContainers, container => container.Name == containerName);
        container?.Active = true;
        return container?.Rect;
    }

    void UpdateTitleText(int starsValue, bool wasRevived) => _title.Key = starsValue switch
    {
        _ when !Data.Configs.RoadMap.Enable => "Win.WellDone",
        RoadMapService.MaxStarsInLevel when !wasRevived => "Win.Completed",
        < 2 => "Win.NiceTry",
        _ => "Win.WellDone",
    };

    void UpdateStars(int starsValue)
    {
        _starsContainer.Active = starsValue > 0;
        _trophy.Active = starsValue <= 0;
        foreach (var star in _starTransforms)
            star.Transform.LocalScale = new(0);
        PlayStarAnimations(starsValue);
    }

    void PlayStarAnimations(int starsValue)
    {
        var delay = 0f;
        for (var i = 0; i < _starTransforms.Length; i++)
        {
            delay = Timing.StarShowStartDelay + Timing.StarShowStepDelay * i;
            if (i < starsValue)
                ShowStar(i, delay);
            else
                ShakeEmptyStar(_starTransforms[i], delay);
        }
        PlayGlareAnimation(delay + Timing.StarShowStepDelay).Forget();
        PlayRewardAnimation(delay + 2 * Timing.StarShowStepDelay).Forget();
    }

    void ShowStar(int index, float delay)
    {
        var star = _starTransforms[index];
        var hasEffect = false;
        Tween.Float(0, 1, Timing.StarShowDuration, Show).Delay(delay).Target(this).LinkTo(this, LinkKind.EndWhenDisabled);

        void Show(float time)
        {
            star.Transform.LocalScale = new(Timing.StarShowCurve.Evaluate(time));
            if (hasEffect || time < Timing.TimeShowEffect)
                return;
            hasEffect = true;
            CreateEffectStar(star).Forget();
            ServiceLocator.AudioService.Play("Star", index).Forget();
        }
    }

    /// <summary>Shakes the empty place of a star that wasn't won.</summary>
    void ShakeEmptyStar(UiComponent star, float delay)
    {
        var place = star.Object.Parent!.Transform;
        Tween.Float(0, 1, Timing.EmptyStarShakeDuration, time => place.LocalScale = new(Timing.EmptyStarShakeCurve.Evaluate(time)))
            .Delay(delay).LinkTo(this, LinkKind.EndWhenDisabled);
    }

    static async Task CreateEffectStar(UiComponent star) => await ServiceLocator.Pool.SpawnObject(
        Data.Configs.Visual.RoadMapView.WinStarEffect, star.Object, star.Transform.Position, star.Transform.Rotation);

    async Task PlayGlareAnimation(float delay)
    {
        await Wait.Seconds(delay, DisableToken);
        _starsAnim.Play();
        _titleEffect.Play();
    }

    async Task PlayRewardAnimation(float delay)
    {
        await Wait.Seconds(delay, DisableToken);
        Pop(_singleRewardText, delay: 0);
        if (_piggyBankWidget == null)
            return;
        _piggyBankWidget.PlayAnimation();
        Pop(_piggyBankWidget.RewardCount, delay: 0.15f);
    }

    void Pop(UiComponent text, float delay) => new TweenSequence()
        .Pause(delay)
        .Append(text.Transform.TweenScale(1.2f, 0.25f))
        .Append(text.Transform.TweenScale(1, 0.5f))
        .LinkTo(this, LinkKind.EndWhenDisabled).LinkTo(text, LinkKind.EndWhenDisabled);

    void DisplayPiggyBankReward(int? piggyBankReward)
    {
        if (piggyBankReward is not { } gold)
        {
            Log.Warning("[WIN_SCREEN]: Piggy bank reward is NULL");
            return;
        }
        _piggyBankWidget = new();
        _rewardsBlock.Add(_piggyBankWidget);
        // Between the gold and the win streak.
        _piggyBankWidget.Object.SiblingIndex = 1;
        _piggyBankWidget.RewardCount.Text = $"+{gold.Grouped()}";
    }
}
