using Engine;

namespace PelkoKitWrapper;

// Reports the game's events, with a method for each kind. An extra text that holds several values is JSON.
public static partial class PelkoKit
{
    public static void trackApplicationLoaded() => Report("application_loaded");
    public static void trackScreen(string screenName) => Report("screen", ("name", screenName));
    public static void trackClick(string screen, string element) => Report("click", ("screen", screen), ("element", element));

    public static void trackTutorialStep(string tutorialName, string stepName) =>
        Report("tutorial_step", ("tutorial", tutorialName), ("step", stepName));

    public static void trackTutorialCompleted() => Report("tutorial_completed");

    public static void trackInterstitialOffer(string place, string extra) => Report("interstitial_offer", ("place", place), ("extra", extra));

    // With a limit, the publisher's service could drop frequent offers. LocalPublisher keeps them all.
    public static void trackRewardedOffer(string place, string extra, PKEventLimit limit) =>
        Report("rewarded_offer", ("place", place), ("extra", extra));

    public static void trackLevelStarted(
        string tag, int level, int score, string extra1, int number = 0, string extra2 = "", string context = "") =>
        ReportLevel("level_started", tag, level, score, extra1, number, extra2, context);

    public static void trackLevelCompleted(
        string tag, int level, int score, string extra1, int number = 0, string extra2 = "", string context = "") =>
        ReportLevel("level_completed", tag, level, score, extra1, number, extra2, context);

    public static void trackLevelFailed(
        string tag, int level, int score, string extra1, int number = 0, string extra2 = "", string context = "") =>
        ReportLevel("level_failed", tag, level, score, extra1, number, extra2, context);

    public static void trackLevelExtraStarted(string tag, int number, string extra1, string extra2, string context) =>
        ReportLevel("level_extra_started", tag, null, null, extra1, number, extra2, context);

    public static void trackLevelExtraCompleted(string tag, int score, int number, string extra1, string extra2, string context) =>
        ReportLevel("level_extra_completed", tag, null, score, extra1, number, extra2, context);

    public static void trackLevelExtraFailed(string tag, int score, int number, string extra1, string extra2, string context) =>
        ReportLevel("level_extra_failed", tag, null, score, extra1, number, extra2, context);

    // A game can report its parts as numbered chunks. This game isn't divided into any.
    public static void trackChunkStarted(string name, int sequenceNumber, IReadOnlyDictionary<string, object>? customData) =>
        Report("chunk_started", ("name", name), ("number", sequenceNumber), ("data", customData));

    public static void trackChunkCompleted(IReadOnlyDictionary<string, object>? customData) => Report("chunk_completed", ("data", customData));
    public static void trackChunkFailed(IReadOnlyDictionary<string, object>? customData) => Report("chunk_failed", ("data", customData));

    public static void trackEvent(string name, long param1, string? extra1, string? extra2) =>
        Report(name, ("param1", param1), ("extra1", extra1), ("extra2", extra2));

    public static void trackEvent(string name, long param1, long param2, string? extra1, string? extra2) =>
        Report(name, ("param1", param1), ("param2", param2), ("extra1", extra1), ("extra2", extra2));

    public static void trackTagEvent(string name, string tag, long param1, long param2, string? extra1, string? extra2) =>
        Report(name, ("tag", tag), ("param1", param1), ("param2", param2), ("extra1", extra1), ("extra2", extra2));

    public static void trackTagEvent(string name, string tag, long param1, long param2, long param3, string? extra1, string? extra2) =>
        Report(name, ("tag", tag), ("param1", param1), ("param2", param2), ("param3", param3), ("extra1", extra1), ("extra2", extra2));

    public static void trackItem(string item, int ownedCount, SourceType source, IReadOnlyDictionary<string, object>? customData) =>
        Report("item", ("item", item), ("owned", ownedCount), ("source", source), ("data", customData));

    public static void trackItemLoss(string item, int ownedCount, SourceType source, IReadOnlyDictionary<string, object>? customData) =>
        Report("item_loss", ("item", item), ("owned", ownedCount), ("source", source), ("data", customData));

    public static void trackSoftIncome(long amount, long total, string place, string extra) => ReportMoney("soft_income", amount, total, place, extra);
    public static void trackSoftOutcome(long amount, long total, string place, string extra) => ReportMoney("soft_outcome", amount, total, place, extra);
    public static void trackHardIncome(long amount, long total, string place, string extra) => ReportMoney("hard_income", amount, total, place, extra);
    public static void trackHardOutcome(long amount, long total, string place, string extra) => ReportMoney("hard_outcome", amount, total, place, extra);

    static void ReportLevel(string name, string tag, int? level, int? score, string extra1, int number, string extra2, string context) =>
        Report(name, ("tag", tag), ("level", level), ("score", score), ("number", number), ("extra1", extra1), ("extra2", extra2), ("context", context));

    static void ReportMoney(string name, long amount, long total, string place, string extra) =>
        Report(name, ("amount", amount), ("total", total), ("place", place), ("extra", extra));

    /// <summary>Reports an event. If that fails, logs the error, so that the game continues without the report.</summary>
    static void Report(string name, params ReadOnlySpan<(string Name, object? Value)> values)
    {
        try
        {
            Publisher.Events.Write(name, values);
        }
        catch (Exception error)
        {
            Log.Error(error, $"Reporting {name}");
        }
    }
}
