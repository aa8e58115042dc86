using Engine;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace Kesh.Services;

public sealed class DateService : IService
{
    public DateTime GetUtcNow() => App.UtcNow;
}

/// <summary>The clock by which the store and the events go.</summary>
public interface ITimeProvider
{
    DateTime Now { get; }
}

/// <summary>The device's local date and time.</summary>
public sealed class SystemTimeProvider : ITimeProvider
{
    public static SystemTimeProvider Instance { get; } = new();

    public DateTime Now => App.Now;
}

/// <summary>The device's date and time in universal time, which no journey changes.</summary>
public sealed class UtcTimeProvider : ITimeProvider
{
    public static UtcTimeProvider Instance { get; } = new();

    public DateTime Now => App.UtcNow;
}

/// <summary>The local date and time, moved by a stored span, to try out what happens on other days.</summary>
public sealed class DebugTimeProvider(PlayerPrefsTimeSpan offset) : ITimeProvider
{
    public TimeSpan Offset => offset.Value;
    public DateTime Now => App.Now + Offset;
}
