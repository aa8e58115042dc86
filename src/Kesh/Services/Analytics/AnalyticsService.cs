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
/// Reports what the player receives and spends. Soft is the currency that is earned in play: gold. Hard is one that is only sold,
/// which this game doesn't have. The total is the amount before the change.
/// </summary>
public sealed class ResourceAnalytics
{
    public void SendSoftIncome(long amount, long total, string place) => GlobalService.PelkoKit.TrackSoftIncome(amount, total, place, extra: "");
    public void SendSoftOutcome(long amount, long total, string place) => GlobalService.PelkoKit.TrackSoftOutcome(amount, total, place, extra: "");
    public void SendHardIncome(long amount, long total, string place) => GlobalService.PelkoKit.TrackHardIncome(amount, total, place, extra: "");
    public void SendHardOutcome(long amount, long total, string place) => GlobalService.PelkoKit.TrackHardOutcome(amount, total, place, extra: "");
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
