using Engine.Tasks;
using Kesh.Services;

namespace Services.AssetLoader;

public enum PreloadStatus { NotStarted, Downloading, Downloaded }

/// <summary>Downloads groups of levels in the background, and knows which are there.</summary>
public sealed class AssetPreloadService : IService
{
    const float UpdateIntervalSeconds = 1.5f, RetryDelaySeconds = 1;
    const int MaxRetries = 3;

    readonly LevelGroups _groups = new();

    /// <summary>The groups that are being downloaded, with the progress at the first report; 0 before it.</summary>
    readonly Dictionary<string, float> _activeDownloads = [];

    readonly AssetPreloadServiceDebugger _debugger = new();
    CancellationTokenSource _cancellation = null!;

    /// <summary>Raised with the label of a group at each attempt to download it.</summary>
    public event Action<string>? OnStarted;

    /// <summary>Raised with the progress of a download, from 0 to 1.</summary>
    public event Action<string, float>? OnProgress;

    public event Action<string>? OnCompleted;

    /// <summary>Raised with the reason when a group couldn't be downloaded.</summary>
    public event Action<string, string>? OnFailed;

    public void Init()
    {
        _cancellation = new();
        ServiceLocator.Timer.Interval.AddListener(OnUpdate, UpdateIntervalSeconds);
        _debugger.Init(this);
    }

    public void DeInit()
    {
        ServiceLocator.Timer.Interval.RemoveListener(OnUpdate);
        _cancellation.Cancel();
        _debugger.DeInit();
    }

    /// <summary>Also true for an empty label: levels without a group are installed with the game.</summary>
    public bool IsAssetGroupLoaded(string group) => group.Length == 0 || GetStatus(group).Status == PreloadStatus.Downloaded;

    public (PreloadStatus Status, float Progress) GetStatus(string label)
    {
        try
        {
            var progress = label.Length == 0 ? 0 : _groups.ShareOf(label);
            if (_activeDownloads.ContainsKey(label))
                return (PreloadStatus.Downloading, progress);
            return progress == 1 ? (PreloadStatus.Downloaded, 1) : (PreloadStatus.NotStarted, 0);
        }
        catch (Exception)
        {
            // An attempt to download the group reports the reason.
            return (PreloadStatus.NotStarted, 0);
        }
    }

    /// <summary>Downloads several groups at the same time. By default, only the end of this service cancels that.</summary>
    public Task PreloadAssets(IAssetsCollector collector, CancellationToken? cancellation = null) =>
        Task.WhenAll(collector.CollectAssets().Select(label => PreloadAssetGroup(label, cancellation)));

    /// <inheritdoc cref="PreloadAsset"/>
    public Task PreloadAssetGroup(string group, CancellationToken? cancellation = null) => PreloadAsset(group, cancellation ?? _cancellation.Token);

    /// <summary>Downloads a group, unless it is there or on its way. Errors aren't thrown, but raise <see cref="OnFailed"/>.</summary>
    public async Task PreloadAsset(string label, CancellationToken cancellation)
    {
        for (var attempt = 1; !IsAssetGroupLoaded(label) && !_activeDownloads.ContainsKey(label) && !cancellation.IsCancellationRequested; attempt++)
        {
            OnStarted?.Invoke(label);
            if (await TryDownload(label, cancellation) is not { } error)
                return;
            if (attempt == MaxRetries || await Wait.RealSeconds(RetryDelaySeconds, cancellation).Quietly())
            {
                OnFailed?.Invoke(label, error);
                return;
            }
        }
    }

    /// <summary>Makes the progress of a running download relative to that at the first report, which is always 0.</summary>
    public float GetNormalizedProgress(string label, float current) =>
        _activeDownloads.TryGetValue(label, out var first) && first < 1 ? Math.Clamp((current - first) / (1 - first), 0, 1) : current;

    /// <summary>Returns the reason why a group can't be downloaded; null if it is there now, or if that was cancelled.</summary>
    async Task<string?> TryDownload(string label, CancellationToken cancellation)
    {
        _activeDownloads[label] = 0;
        try
        {
            await _groups.Download(label, cancellation);
        }
        catch (Exception error)
        {
            return cancellation.IsCancellationRequested ? null : error.Message;
        }
        finally
        {
            _activeDownloads.Remove(label);
        }
        OnProgress?.Invoke(label, 1);
        OnCompleted?.Invoke(label);
        return null;
    }

    void OnUpdate()
    {
        foreach (var label in _activeDownloads.Keys.ToArray())
        {
            var progress = GetStatus(label).Progress;
            if (_activeDownloads[label] == 0)
                _activeDownloads[label] = progress;
            OnProgress?.Invoke(label, GetNormalizedProgress(label, progress));
        }
    }
}
