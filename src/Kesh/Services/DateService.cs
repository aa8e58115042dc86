using Engine;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace Kesh.Services;

public sealed class DateService : IService
{
    public DateTime GetUtcNow() => App.UtcNow;
}

/// <summary>Provides the time for the store and the events.</summary>
public interface ITimeProvider
{
    DateTime Now { get; }
}

/// <summary>Provides the device's local date and time.</summary>
public sealed class SystemTimeProvider : ITimeProvider
{
    public static SystemTimeProvider Instance { get; } = new();

    public DateTime Now => App.Now;
}

/// <summary>Provides the device's date and time in UTC, which doesn't depend on the time zone.</summary>
public sealed class UtcTimeProvider : ITimeProvider
{
    public static UtcTimeProvider Instance { get; } = new();

    public DateTime Now => App.UtcNow;
}

/// <summary>
/// Provides the local date and time with a stored offset. A development version can use it to test what happens on other days.
/// </summary>
public sealed class DebugTimeProvider(PlayerPrefsTimeSpan offset) : ITimeProvider
{
    public TimeSpan Offset => offset.Value;
    public DateTime Now => App.Now + Offset;
}
