namespace Engine.Windowing;

/// <summary>
/// Decides for how many refreshes of the display each picture is shown, so that the game has sixty pictures a second or a few more.
/// Laptops may refresh their display less often than it reports, to save power. The time between two pictures reveals that.
/// </summary>
public sealed class SwapPace
{
    public const float WantedPicturesPerSecond = 60;

    /// <summary>Lets a display with 119.88 refreshes a second count as one with 120.</summary>
    const float Tolerance = 0.01f;

    /// <summary>The number of successive pictures at an unexpected rate after which the pace changes.</summary>
    const int Evidence = 20;

    /// <summary>The time after which a picture doesn't follow the previous one, as nothing has moved in between.</summary>
    const double PauseSeconds = 0.1;

    readonly float _refreshesPerSecond;
    readonly int _maxRefreshes;
    int _unexpected;

    /// <param name="refreshesPerSecond">The rate that the display reports.</param>
    public SwapPace(float refreshesPerSecond)
    {
        _refreshesPerSecond = refreshesPerSecond;
        RefreshesPerPicture = _maxRefreshes = Math.Max(1, (int)(refreshesPerSecond / WantedPicturesPerSecond + Tolerance));
    }

    public int RefreshesPerPicture { get; private set; }

    /// <summary>The minimum time between two frames. It is slightly too short, as showing a picture waits for the exact time.</summary>
    public int FrameMilliseconds => (int)(1000 * RefreshesPerPicture / _refreshesPerSecond - 0.5f);

    /// <summary>Takes the time since the previous picture was shown. Returns true if the pace has changed.</summary>
    public bool Adapt(double seconds)
    {
        var refreshesPerSecond = RefreshesPerPicture / seconds;
        var wanted = (int)Math.Clamp(Math.Round(refreshesPerSecond / WantedPicturesPerSecond), 1, _maxRefreshes);
        _unexpected = wanted == RefreshesPerPicture || seconds > PauseSeconds ? 0 : _unexpected + 1;
        if (_unexpected < Evidence)
            return false;
        (RefreshesPerPicture, _unexpected) = (wanted, 0);
        return true;
    }
}
