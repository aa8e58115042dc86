using DataStorage;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;
using Infrastructure.Purchase;
using Look;
using Services;

namespace UI.Store.Rewards;

/// <summary>
/// What a <see cref="RewardBoosterPanel"/> shows of a booster: its amount before and after rewards were given.
/// </summary>
public readonly record struct RewardBoosterData(BoosterType BoosterType, int OldValue, int NewValue);

/// <summary>Shows for a moment which boosters a purchase has brought. Add it in front of the screen's content.</summary>
public sealed class RewardBoosterPanel : UiComponent
{
    const float TimeWaitToClose = 1.4f, FadeSeconds = 0.25f, Height = 212, Sides = 32;

    readonly Card _boostersContainer;
    Tween? _closing;

    /// <param name="fromBottom">The panel's distance from the lower edge of the screen.</param>
    public RewardBoosterPanel(float fromBottom) => Add(_boostersContainer = new()
    {
        Place = Place.Bottom(fromBottom, 0, Height),
        Material = Surface.Inverted,
        Color = Engine.Color.White.WithAlpha(0),
        With = [new Row { Sides = Sides }, new ContentFitter { FitsWidth = true, FitsHeight = false }],
    });

    public void SetupReward(IEnumerable<RewardBoosterData> rewards)
    {
        // While they fade out, earlier boosters would push these aside.
        foreach (var earlier in _boostersContainer.Object.Children.ToArray())
            earlier.Destroy();
        foreach (var reward in rewards)
        {
            var view = new RewardBoosterView();
            _boostersContainer.Add(view);
            view.Init(Data.Configs.Visual.GetItemVisualData(reward.BoosterType)!, reward.OldValue);
            view.PlayAnimation(reward.OldValue, reward.NewValue);
        }
        Fade(1);
        _closing?.End();
        _closing = new TweenSequence().Pause(TimeWaitToClose).Call(Close).Real().LinkTo(this);
    }

    /// <summary>Lets the boosters that are shown fade out, and then removes them.</summary>
    public void ClearBoosterViews() => _boostersContainer.Object.FindAll<RewardBoosterView>().ForEach(static view => view.DeInit());

    protected override void OnEnabled() => ServiceLocator.PurchaseEffectsHandler.BoosterRewardsEffectRequested += OnBoosterRewardsEffectRequested;
    protected override void OnDisabled() => ServiceLocator.PurchaseEffectsHandler.BoosterRewardsEffectRequested -= OnBoosterRewardsEffectRequested;

    void OnBoosterRewardsEffectRequested(IReadOnlyList<BoosterRewardSnapshot> snapshots) =>
        SetupReward(snapshots.Select(static snapshot => new RewardBoosterData(snapshot.BoosterType, snapshot.OldValue, snapshot.NewValue)));

    void Close()
    {
        Fade(0);
        ClearBoosterViews();
    }

    void Fade(float alpha) => _boostersContainer.TweenAlpha(alpha, FadeSeconds).Real().LinkTo(this);
}
