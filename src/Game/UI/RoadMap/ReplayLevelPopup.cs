using DataStorage;
using Engine.Assets;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Services.Ui;
using Services;
using Tools.Common;

namespace UI.RoadMap;

/// <summary>
/// Sells another try at a level that the player has already won. It closes after each answer, even if the payment fails.
/// </summary>
[Template(ScreenNames.ReplayLevelPopup)]
public sealed partial class ReplayLevelPopup : BaseScreen
{
    const string PurchasePlacement = "replay";

    Completion<bool> _completion = new();

    static RoadMapConfig Config => Data.Configs.RoadMap;

    public override void Init()
    {
        _completion = new();
        _closeButton.Clicked += ClosePopup;
        _goldButton.Init(Config.ReplayPrice, PurchasePlacement, ApplyReplay);
        // The player gets the price that they see, even if infinite hearts end meanwhile.
        _heartButton.Init(price: ServiceLocator.Hearts.IsInfinityHearts() ? 0 : 1, PurchasePlacement, ApplyReplay);
        _adsButton.Init();
        _adsButton.Setup(Placement.Ads.RewardedGetReplay, ApplyReplay);
        // Besides gold, the player can pay in one other way.
        var priceType = Config.ReplayLevelPriceType;
        _heartButton.SetActive(ServiceLocator.Hearts.EnableHearts() && priceType == ReplayLevelPriceType.Heart);
        _adsButton.Active = priceType == ReplayLevelPriceType.Ads;
    }

    public override void DeInit()
    {
        // Closed without an answer, which counts as not paid. Otherwise the caller would wait forever.
        _completion.TrySetResult(false);
        base.DeInit();
    }

    /// <param name="level">The level to play again.</param>
    /// <param name="stars">The number of stars that the player has won in this level.</param>
    public void UpdateView(int level, int stars)
    {
        SetLevelText(level);
        SetTogglesView(stars);
    }

    /// <summary>Returns whether the player has paid, once the popup closes.</summary>
    public Task<bool> OnCompleted() => _completion.Task;

    void SetLevelText(int level) => _textReplayLevel.Say("PopUp.Pause.Level", level);

    void SetTogglesView(int stars)
    {
        for (var i = 0; i < _stars.Length; i++)
            _stars[i].SetValueAsync(i < stars).Forget();
    }

    void ApplyReplay(bool isPaid)
    {
        _completion.TrySetResult(isPaid);
        Close();
    }

    void ClosePopup() => ApplyReplay(false);
}
