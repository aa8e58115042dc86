using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Engine;
using Engine.Saving;

namespace LavaQuestEvent;

/// <summary>Stores the player's invitation and run, so that they are still there after a restart of the game.</summary>
public sealed class FeatureDataController
{
    const string HasSuggestedRunKey = "lava-event-has-suggested-run";
    const string SuggestedRunKey = "lava-event-suggested-run-data";
    const string HasStartedRunKey = "lava-event-has-started-run";
    const string StartedRunKey = "lava-event-started-run-data";
    const string StartedRunsCountKey = "count-started-run-lava-event-data";

    readonly FeatureData _data = new();

    public IFeatureDataReadOnly Data => _data;

    static KeyValueStore Store => App.Current.Store;

    public bool TryGetStartedRunData([NotNullWhen(true)] out RunModel? model) =>
        TryGet(HasStartedRunKey, StartedRunKey, "started", static text => Json.Read<SerializableEventRunData>(text)?.GetModel(), out model);

    public bool TryGetSuggestedRunData([NotNullWhen(true)] out SuggestedRunModel? model) =>
        TryGet(HasSuggestedRunKey, SuggestedRunKey, "suggested", Json.Read<SuggestedRunModel>, out model);

    public void OnSuggestedRun(SuggestedRunModel model) => SaveSuggestedRunData(model);

    public void OnClosedSuggest(ISuggestedLavaEventModelReadOnly model)
    {
        SaveFinishedEventInHistory(model.EventId);
        RemoveSuggestedData();
    }

    public void OnUserStartedRun(ILavaEventRunModelReadOnly model)
    {
        Store.SetInt(HasStartedRunKey, 1);
        AppendStartedCount();
        SaveStartedRunData(model);
        RemoveSuggestedData();
    }

    public void OnUserUpdatedRun(ILavaEventRunModelReadOnly model) => SaveStartedRunData(model);

    public void OnUserWonRun() => _data.AddWin();

    public void SaveStartedRunData(ILavaEventRunModelReadOnly model) =>
        Store.SetString(StartedRunKey, Json.Write(SerializableEventRunData.GetSerializable(model)));

    public void RemoveStartedRunData() => Remove(HasStartedRunKey, StartedRunKey);

    public void SaveSuggestedRunData(SuggestedRunModel model)
    {
        Store.SetInt(HasSuggestedRunKey, 1);
        Store.SetString(SuggestedRunKey, Json.Write(model));
    }

    public void RemoveSuggestedData() => Remove(HasSuggestedRunKey, SuggestedRunKey);

    /// <summary>Records the time when an event's invitation ended. The history is lost when the game is closed.</summary>
    public void SaveFinishedEventInHistory(string eventId)
    {
        var item = _data.ClosedSuggestEventsHistory.FirstOrDefault(item => item.ID == eventId);
        if (item == null)
            _data.AddFinishedEvent(item = new() { ID = eventId });
        item.FinishDateTime = new(App.Now);
    }

    /// <summary>Increases the stored number of started runs. The first run gets the number 2, as the reports expect it.</summary>
    public void AppendStartedCount()
    {
        Store.SetInt(StartedRunsCountKey, Store.GetInt(StartedRunsCountKey, 1) + 1);
        _data.SetStartedTotalCount(Store.GetInt(StartedRunsCountKey, 1));
    }

    /// <summary>Reads a stored model. Removes a model that can't be read, and returns false.</summary>
    static bool TryGet<T>(
        string hasKey, string key, string name, Func<string, T?> read, [NotNullWhen(true)] out T? model, [CallerMemberName] string caller = "") where T : class
    {
        model = null;
        if (Store.GetInt(hasKey) != 1)
            return false;
        try
        {
            model = read(Store.GetString(key));
        }
        catch (Exception error)
        {
            Log.Warning($"[FeatureDataController:{caller}] Invalid {name} run data. Resetting storage. Exception: {error.Message}");
        }
        if (model == null)
            Remove(hasKey, key);
        return model != null;
    }

    static void Remove(string hasKey, string key)
    {
        Store.Delete(hasKey);
        Store.Delete(key);
    }
}
