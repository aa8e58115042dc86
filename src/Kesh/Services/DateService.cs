using Engine;

namespace Kesh.Services;

public sealed class DateService : IService
{
    public void Init() { }
    public void DeInit() { }

    public DateTime GetUtcNow() => App.UtcNow;
}

/// <summary>The clock by which the store and the events go.</summary>
public interface ITimeProvider
{
    DateTime Now { get; }
}

/// <summary>The device's date and time where the player is.</summary>
public sealed class SystemTimeProvider : ITimeProvider
{
    public static SystemTimeProvider Instance { get; } = new();

    public DateTime Now => App.Now;
}
