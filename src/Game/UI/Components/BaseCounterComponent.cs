using DataStorage;
using Engine;
using Engine.Interface;
using Kesh.Extensions;
using Look;
using Services;

namespace UI.Components;

/// <summary>Shows how much of a resource the player has. Follows changes while it is enabled.</summary>
public abstract class BaseCounterComponent : UiComponent
{
    int? _shownCount;

    private protected BaseCounterComponent(CounterPill pill) => Add(Pill = pill);

    /// <summary>The format of the text, with "{0}" for the count; empty for the count alone.</summary>
    public string Format { get; init; } = "";

    public Button Button => Pill;

    /// <summary>The element that newly won items fly to.</summary>
    public UiComponent Target => Pill.Icon;

    private protected CounterPill Pill { get; }

    public void SetCountText(int count)
    {
        Pill.Number.Text = TextOf(count);
        if (count > _shownCount)
            Pill.Pop();
        _shownCount = count;
    }

    private protected virtual string TextOf(int count) => Format.Length == 0 ? count.Grouped() : string.Format(Format, count.Grouped());
}

/// <summary>Shows the player's gold. A click opens the store.</summary>
public sealed class CoinsCounterComponent() : BaseCounterComponent(new("coin"))
{
    int _gold, _goldBefore;
    float _shareShown = 1;

    /// <summary>Whether a click opens the store; false in the store itself.</summary>
    public bool LeadsToStore { get; init; } = true;

    public void Setup(int coinsCount) => SetCountText(coinsCount);

    public void SetAddButtonEnabled(bool enabled) => Button.Interactable = enabled;

    /// <summary>
    /// Shows the gold with a share of the last gain: 0 for the amount before it, 1 for the current amount. Until the share is 1, later
    /// gains are added to that gain.
    /// </summary>
    public void ShowGain(float share)
    {
        _shareShown = Math.Clamp(share, 0, 1);
        Pill.Number.EqualWidthDigits = _shareShown is > 0 and < 1;
        SetCountText(_goldBefore + Maths.Round((_gold - _goldBefore) * _shareShown));
    }

    protected override void OnCreated()
    {
        Pill.Plus.Active = Pill.Interactable = LeadsToStore;
        if (LeadsToStore)
            Button.Clicked += static () => ServiceLocator.UI.Show(ScreenNames.StoreScreen);
    }

    protected override void OnEnabled()
    {
        // Track calls the handler at once, which must not take this for a change.
        (_gold, _shareShown) = (Data.Meta.GoldAmount.Value, 1);
        Data.Meta.GoldAmount.Track(OnGoldChanged);
    }

    protected override void OnDisabled() => Data.Meta.GoldAmount.Untrack(OnGoldChanged);

    void OnGoldChanged(int gold)
    {
        // If the player has meanwhile spent more than the gain, nothing of it is left to count up.
        _goldBefore = _shareShown < 1 ? Math.Min(_goldBefore, gold) : _gold;
        _gold = gold;
        ShowGain(_shareShown);
    }
}

/// <summary>
/// Shows how many stars the player has, and how many open the next gate of the road map; hidden if the road map is disabled.
/// </summary>
public sealed class StarsCounterComponent : BaseCounterComponent
{
    public StarsCounterComponent() : base(new("star")) => Pill.Plus.Active = Pill.Interactable = false;

    protected override void OnEnabled()
    {
        Active = Data.Configs.RoadMap.Enable;
        if (!Active)
            return;
        SetCountText(Data.Meta.RoadMapData.StarsCount);
        Data.Meta.RoadMapData.OnChangedStarsCount += SetCountText;
    }

    protected override void OnDisabled() => Data.Meta.RoadMapData.OnChangedStarsCount -= SetCountText;

    private protected override string TextOf(int count) => $"{base.TextOf(count)}/{ServiceLocator.RoadMapService.GatePrice.Grouped()}";
}
