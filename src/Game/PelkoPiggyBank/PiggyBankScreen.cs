using Engine.Assets;
using Engine.Tasks;
using Kesh.Extensions;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Store.Purchases.Ui.Components;
using Look;
using Services;

namespace PelkoPiggyBank;

/// <summary>
/// Shows how much is in the piggy bank, and lets the player pay for breaking it. The first time, it also opens the tutorial.
/// </summary>
[Template(Constants.SCREEN_NAME)]
public sealed partial class PiggyBankScreen : PiggyBankScreenBase
{
    /// <summary>
    /// The position on the bar, from 0 to 1, of the mark for the minimum amount with which the bank can be broken.
    /// </summary>
    const float RefMinRewardPosition = 0.75f;

    readonly PlayerPrefsBool _isExplained = new("PiggyBank.Explained", false);
    IPiggyBankAnalytics? _analytics;

    public override event Action? BreakClicked;
    public override event Action? CloseClicked;
    public override event Action? OnClose;

    public override bool Interactable { get => _group.Interactable; set => _group.Interactable = value; }

    public override void Init()
    {
        _closeButton.Clicked += () => CloseClicked?.Invoke();
        _infoButton.Clicked += ShowInfo;
        _breakButton.Clicked += () => BreakClicked?.Invoke();
    }

    public override void Construct(PiggyBankService service, IPiggyBankAnalytics analytics)
    {
        _analytics = analytics;
        ShowTexts(service);
        ShowState(service.GetState());
        _progressBar.Report(ToBar(service.GetPercentComplete(), service.Config.CurrentInterval));
        _breakButton.Interactable = service.IsMinimumAchieved;
        ServiceLocator.PurchaseService.UpdateStoreProducts();
        // Sets the price by itself as soon as the store provides it.
        _ = new PriceTextWrapper(ServiceLocator.PurchaseService, _breakButton.Price, service.Config.ProductID);
        service.DisableNotification();
        if (_isExplained.Value)
            return;
        _isExplained.Value = true;
        OpenTutorial().Forget();
    }

    public override void DeInit()
    {
        _analytics = null;
        (BreakClicked, CloseClicked) = (null, null);
        OnClose?.Invoke();
        OnClose = null;
    }

    void ShowTexts(PiggyBankService service)
    {
        var interval = service.Config.CurrentInterval;
        _minimum.Text = interval.Min.Grouped();
        _maximum.Text = interval.Max.Grouped();
        _current.Text = service.AccumulatedReward.Grouped();
        _description.Say("PiggyBank.Description", interval.Min);
    }

    void ShowState(PiggyBankState state)
    {
        _current.Tone = state == PiggyBankState.Full ? Tone.Accent : Tone.Text;
        foreach (var pile in _piles)
            pile.Active = state == PiggyBankState.Full;
        _fullLabel.Active = state == PiggyBankState.Full;
        _description.Active = state != PiggyBankState.Full;
        _minimumRow.Active = state != PiggyBankState.Full;
        _minimumDone.Active = state != PiggyBankState.Empty;
        _maximumDone.Active = state == PiggyBankState.Full;
        _mainAnimation.Play($"{state}");
    }

    /// <summary>
    /// Converts the share of the bank that is filled to a position on the bar. The parts before and after the mark have different
    /// scales, so that the mark is always in the same place.
    /// </summary>
    static float ToBar(float percent, PiggyBankConfig.Stage interval)
    {
        var minimum = (float)interval.Min / interval.Max;
        if (percent < minimum)
            return percent * RefMinRewardPosition / minimum;
        return minimum < 1 ? RefMinRewardPosition + (percent - minimum) * (1 - RefMinRewardPosition) / (1 - minimum) : 1;
    }

    void ShowInfo()
    {
        _analytics?.SendTooltipClicked();
        OpenTutorial().Forget();
    }

    static async Task OpenTutorial()
    {
        var tutorial = await ServiceLocator.UI.Show<PiggyBankTutorialScreen>(Constants.TUTORIAL_SCREEN_NAME);
        tutorial.CloseClicked += () => ServiceLocator.UI.Hide(tutorial);
    }
}
