using DataStorage;
using Engine;
using Engine.Interface;
using Kesh.Extensions;
using Look;
using Services;

namespace UI.Components;

/// <summary>Shows how much of something the player has, as long as it is enabled.</summary>
public abstract class BaseCounterComponent : UiComponent
{
    int? _shownCount;

    private protected BaseCounterComponent(CounterPill pill) => Add(Pill = pill);

    /// <summary>What stands around the count, which is "{0}"; empty for the count alone.</summary>
    public string Format { get; init; } = "";

    public Button Button => Pill;

    /// <summary>Where what the player wins flies to.</summary>
    public UiComponent Target => Pill.Icon;

    private protected CounterPill Pill { get; }

    public void SetCountText(int count)
    {
        var text = count.Grouped();
        Pill.Number.Text = Format.Length == 0 ? text : string.Format(Format, text);
        if (count > _shownCount)
            Pill.Pop();
        _shownCount = count;
    }
}

/// <summary>The player's gold. A click leads to the store.</summary>
public sealed class CoinsCounterComponent() : BaseCounterComponent(new("coin"))
{
    int _gold, _goldBefore;

    /// <summary>Off in the store itself.</summary>
    public bool LeadsToStore { get; init; } = true;

    public void Setup(int coinsCount) => SetCountText(coinsCount);

    public void SetAddButtonEnabled(bool enabled) => Button.Interactable = enabled;

    /// <summary>Shows again what came in last, by and by: so much of it has arrived, from 0 to 1.</summary>
    public void ShowGain(float share)
    {
        Pill.Number.RunningDigits = share is > 0 and < 1;
        SetCountText(_goldBefore + Maths.Round((_gold - _goldBefore) * Math.Clamp(share, 0, 1)));
    }

    protected override void OnCreated()
    {
        Pill.Plus.Active = Pill.Interactable = LeadsToStore;
        if (LeadsToStore)
            Button.Clicked += static () => ServiceLocator.UI.Show(ScreenNames.StoreScreen);
    }

    protected override void OnEnabled()
    {
        _gold = Data.Meta.GoldAmount.Value;
        Data.Meta.GoldAmount.Track(OnGoldChanged);
    }

    protected override void OnDisabled() => Data.Meta.GoldAmount.Untrack(OnGoldChanged);

    void OnGoldChanged(int gold)
    {
        (_goldBefore, _gold) = (_gold, gold);
        Pill.Number.RunningDigits = false;
        SetCountText(gold);
    }
}

/// <summary>The stars of the road map; hidden while there is none.</summary>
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
}
