using Engine;
using Kesh.Services;

namespace PelkoPiggyBank;

/// <summary>Reports the piggy bank's income and outcome, and clicks on it. Each total is the amount before the change.</summary>
public interface IPiggyBankAnalytics
{
    /// <summary>Reports gold that is added to the player's own, not to the piggy bank.</summary>
    void SendSoftIncome(int amount, int total, string place);

    void SendIncome(int amount, int total, string place);
    void SendOutcome(int amount, int total, string place);
    void SendWidgetClicked();
    void SendTooltipClicked();
}

/// <summary>Reports what is added to the piggy bank and paid out of it, with the player's level.</summary>
public sealed class PiggyBankAnalytics(Func<int> currentLevel) : IPiggyBankAnalytics, IService
{
    public void SendSoftIncome(int amount, int total, string place) => GlobalService.Analytics.Resource.SendSoftIncome(amount, total, place);
    public void SendIncome(int amount, int total, string place) => Send("piggybank_income", amount, total, place);
    public void SendOutcome(int amount, int total, string place) => Send("piggybank_outcome", amount, total, place);
    public void SendWidgetClicked() => GlobalService.PelkoKit.TrackEvent("piggybank_widget_clicked", 0, 0, "", "");
    public void SendTooltipClicked() => GlobalService.PelkoKit.TrackEvent("piggybank_tooltip_clicked", 0, 0, "", "");

    void Send(string name, int amount, int total, string place) =>
        GlobalService.PelkoKit.TrackEvent(name, amount, total, place, Json.Write(new { level = currentLevel() }));
}
