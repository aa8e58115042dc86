using Engine.Assets;
using Kesh.Store.Purchases;
using Kesh.Store.Ui;
using Look;
using UI.Store;
using UI.Store.Ui;

namespace Services.InfiniteMovesBooster.View;

/// <summary>A store card that sells a time in which neither moves nor seconds count.</summary>
[Template("Store/Cards/InfiniteMovesBoosterPack.prefab")]
public sealed class InfiniteMovesBoosterPack : StoreCardController
{
    const int SecondsPerMinute = 60;
    const float UpdateSeconds = 1;

    readonly Text _duration = new Caption();
    readonly TimePill _running = new();

    public InfiniteMovesBoosterPack() : base(new PriceButton())
    {
        NameText.Key = "Store.InfiniteMoves";
        AddContent(WideCard.Size, new WideCard(new Icon("infinite-moves"), NameText, new() { Children = [_duration, _running] }, PurchaseButton));
    }

    static InfiniteMovesService InfiniteMoves => ServiceLocator.InfiniteMovesService;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        InfiniteMoves.ToggleState += ShowRunning;
        ServiceLocator.Timer.Interval.AddListener(ShowRunning, UpdateSeconds);
        ShowRunning();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        InfiniteMoves.ToggleState -= ShowRunning;
        ServiceLocator.Timer.Interval.RemoveListener(ShowRunning);
    }

    protected override void SetupReward(ProductRewardData[] rewards) =>
        _duration.Say(InfiniteMovesService.TimeMinutesShort, rewards[0].Amount / SecondsPerMinute);

    /// <summary>Shows the time left. A purchase starts at once, and nothing else in the store shows that.</summary>
    void ShowRunning()
    {
        _running.Active = InfiniteMoves.IsActive;
        _running.Show(TimeSpan.FromSeconds(InfiniteMoves.LastSeconds));
    }
}
