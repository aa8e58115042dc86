using System.Diagnostics.CodeAnalysis;
using Engine;
using Engine.Tasks;
using Kesh.Services;
using Pelko.Save;
using PelkoWinStreak.Data;
using PelkoWinStreak.Model;
using PelkoWinStreak.ThirdParty;

namespace PelkoWinStreak;

/// <summary>
/// Counts the levels that the player has won in a row. A protection saves the streak from the next loss, and is used up by it.
/// </summary>
public sealed class WinStreak(WinStreakConfig config, ISaveService saveService, IMetaDataProvider metaData) : IService, IDisposable
{
    public const string SAVE_KEY = "WinStreak";

    WinStreakModel? _model;
    bool _isDisposed;

    /// <summary>The number of losses that won't affect the streak. Not saved.</summary>
    public int Protections { get; set; }

    public bool AllowAutoSave { get; set; } = true;
    public WinStreakConfig Config => config;

    /// <summary>The current streak and the record; null until <see cref="IsReady"/>.</summary>
    public IWinStreakModel Model => _model!;

    public bool IsReady => _model != null;
    [MemberNotNullWhen(true, nameof(_model))]
    public bool IsFeatureAvailable => config.Enabled && _model is { IsUnlocked: true };

    public void Init() => Load().Forget();

    public void DeInit() => Dispose();

    [MemberNotNullWhen(false, nameof(_model))]
    public bool SkipAction() => !IsFeatureAvailable;

    public void AddOneWinStreak()
    {
        if (SkipAction())
            return;
        _model.AddOneWin();
        Log.Info($"[WIN_STREAK]: Added one win! {_model.CurrentValue}");
        AutoSave();
    }

    public void RemoveOneWinStreak()
    {
        if (SkipAction() || TryUseProtection())
            return;
        _model.RemoveOneWin();
        Log.Info($"[WIN_STREAK]: Removed one win! {_model.CurrentValue}");
        AutoSave();
    }

    public void Change(int delta)
    {
        if (SkipAction() || delta < 0 && TryUseProtection())
            return;
        _model.Change(delta);
        Log.Info($"[WIN_STREAK]: Changed delta {delta} current {_model.CurrentValue}");
        AutoSave();
    }

    /// <summary>Resets the streak after a lost level, even while the feature is disabled, unless there is a protection.</summary>
    public void Reset()
    {
        if (_model == null || TryUseProtection())
            return;
        _model.Reset();
        Log.Info("[WIN_STREAK]: Reset to zero");
        AutoSave();
    }

    public bool TryUseProtection()
    {
        if (Protections <= 0)
            return false;
        Protections--;
        return true;
    }

    public void Save() => SaveModel().Forget();

    public void Dispose()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;
        Log.Info("[WIN_STREAK]: Dispose!");
        _model?.Dispose();
        _model = null;
    }

    async Task Load()
    {
        if (await saveService.LoadAsync<WinStreakData>(SAVE_KEY) is { } saved)
        {
            _model = new(config, saved.WinStreak, saved.WinStreakRecord, metaData);
            Log.Info("[WIN_STREAK]: Model loaded!");
        }
        else
        {
            // The home screen and the profile must show the same streak.
            _model = new(config, metaData.WinStreak, metaData.BestWinStreak, metaData);
            Log.Info("[WIN_STREAK]: No save data. Model created!");
        }
        Log.Info("[WIN_STREAK]: Created!");
        if (!IsFeatureAvailable)
            Log.Info($"[WIN_STREAK]: Feature not available! Enabled {config.Enabled}, Unlock level {config.UnlockLevel},  Current level {metaData.CurrentLevel}");
    }

    void AutoSave()
    {
        if (AllowAutoSave)
            Save();
    }

    async Task SaveModel()
    {
        Log.Info("[WIN_STREAK]: Saving...");
        await saveService.SaveDTOAsync(SAVE_KEY, new WinStreakData(Model.CurrentValue, Model.Record));
        Log.Info("[WIN_STREAK]: Model saved!");
    }
}
