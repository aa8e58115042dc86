using Engine.Assets;
using Kesh.Store.Purchases;
using Look;
using UI.Components;
using UI.Store;
using UI.Store.Ui;

namespace Services.InfiniteMovesBooster.View;

/// <summary>A store card that sells a time in which neither moves nor seconds count.</summary>
[Template("Store/Cards/InfiniteMovesBoosterPack.prefab")]
public sealed class InfiniteMovesBoosterPack : WideCardController
{
    const int SecondsPerMinute = 60;
    const float UpdateSeconds = 1;

    readonly Text _duration = new Caption();
    readonly TimePill _timeLeft = new(TimeLeftText.ToClock);

    public InfiniteMovesBoosterPack() : base(new PriceButton())
    {
        NameText.Key = "Store.InfiniteMoves";
        AddContent(new Icon("infinite-moves"), new Row { Children = [_duration, _timeLeft] });
    }

    static InfiniteMovesService InfiniteMoves => ServiceLocator.InfiniteMovesService;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        InfiniteMoves.ToggleState += ShowTimeLeft;
        ServiceLocator.Timer.Interval.AddListener(ShowTimeLeft, UpdateSeconds);
        ShowTimeLeft();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        InfiniteMoves.ToggleState -= ShowTimeLeft;
        ServiceLocator.Timer.Interval.RemoveListener(ShowTimeLeft);
    }

    protected override void SetupReward(ProductRewardData[] rewards) =>
        _duration.Say(InfiniteMovesService.TimeMinutesShort, rewards[0].Amount / SecondsPerMinute);

    /// <summary>Shows the time left. A purchased time starts at once, and nothing else in the store shows that.</summary>
    void ShowTimeLeft()
    {
        _timeLeft.Active = InfiniteMoves.IsActive;
        _timeLeft.Show(TimeSpan.FromSeconds(InfiniteMoves.LastSeconds));
    }
}
