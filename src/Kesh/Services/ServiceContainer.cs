using Engine;

namespace Kesh.Services;

/// <summary>A part of the game that others reach through a container.</summary>
public interface IService
{
    void Init() { }
    void DeInit() { }
}

/// <summary>Services by their type. Of each kind of container there is one at most, to which the static calls go.</summary>
public abstract class ServiceContainer<T> where T : ServiceContainer<T>
{
    static readonly PerGame<T> Current = new();

    readonly OrderedDictionary<Type, IService> _services = [];

    protected static T? Instance
    {
        get => Current.Value;
        set => Current.Value = value;
    }

    public static bool IsReady() => Instance != null;

    /// <summary>
    /// Keeps the service under exactly the type that the call names, and initialises it before it returns. What stood
    /// there before is forgotten as it is.
    /// </summary>
    public static TService Register<TService>(TService service) where TService : class, IService
    {
        var container = Instance ?? throw new InvalidOperationException($"{typeof(TService).Name} comes before its {typeof(T).Name}");
        container._services[typeof(TService)] = service;
        service.Init();
        return service;
    }

    /// <summary>The service that was registered under exactly this type, if there is one.</summary>
    public static TService? Get<TService>() where TService : class =>
        Instance is { } container && container._services.TryGetValue(typeof(TService), out var service) ? (TService)service : null;

    /// <summary>Ends all services in the order in which their types came, and then the container.</summary>
    public virtual void DeInit()
    {
        foreach (var service in _services.Values)
            service.DeInit();
        _services.Clear();
        Instance = null;
    }
}

/// <summary>The services that live as long as the game.</summary>
public sealed class GlobalServiceContainer : ServiceContainer<GlobalServiceContainer>
{
    public static GlobalServiceContainer Create() => Instance ??= new();
}

/// <summary>The services of one game scene.</summary>
public sealed class LocalServiceContainer : ServiceContainer<LocalServiceContainer>
{
    /// <summary>Ends the services of the scene before, and makes a new container.</summary>
    public static LocalServiceContainer Create()
    {
        Release();
        return Instance = new();
    }

    public static void Release() => Instance?.DeInit();
}
