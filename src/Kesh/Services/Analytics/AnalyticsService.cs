namespace Kesh.Services.Analytics;

/// <summary>Sends the reports that all games share.</summary>
public sealed class AnalyticsService : IService
{
    public InfrastructureAnalytics Infrastructure { get; } = new();
    public ResourceAnalytics Resource { get; } = new();
    public TutorialAnalytics Tutorial { get; } = new();
}

public sealed class InfrastructureAnalytics
{
    public void LogApplicationLoaded() => GlobalService.PelkoKit.TrackApplicationLoaded();
}

/// <summary>
/// Reports what the player receives and spends, in gold and in real money. The total is the amount before the change.
/// </summary>
public sealed class ResourceAnalytics
{
    public void SendSoftIncome(long amount, long total, string place) => GlobalService.PelkoKit.TrackSoftIncome(amount, total, place, "");
    public void SendSoftOutcome(long amount, long total, string place) => GlobalService.PelkoKit.TrackSoftOutcome(amount, total, place, "");
    public void SendHardIncome(long amount, long total, string place) => GlobalService.PelkoKit.TrackHardIncome(amount, total, place, "");
    public void SendHardOutcome(long amount, long total, string place) => GlobalService.PelkoKit.TrackHardOutcome(amount, total, place, "");
}

public sealed class TutorialAnalytics
{
    /// <summary>Reports a step, unless it or its tutorial has no name.</summary>
    public void LogTutorialStep(string tutorialName, string stepName)
    {
        if (tutorialName.Length > 0 && stepName.Length > 0)
            GlobalService.PelkoKit.TrackTutorialStep(tutorialName, stepName);
    }

    public void LogTutorialComplete() => GlobalService.PelkoKit.TrackTutorialCompleted();
}
