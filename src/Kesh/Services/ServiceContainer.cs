using Engine;

namespace Kesh.Services;

/// <summary>A part of the game that others access through a container.</summary>
public interface IService
{
    void Init() { }
    void DeInit() { }
}

/// <summary>Holds services by their type. There is at most one container of each kind, which the static methods use.</summary>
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
    /// Registers the service under exactly the type argument, and initialises it. Replaces an earlier service of this type, but
    /// leaves it to the caller to call that one's <see cref="IService.DeInit"/>.
    /// </summary>
    public static TService Register<TService>(TService service) where TService : class, IService
    {
        var container = Instance ?? throw new InvalidOperationException($"{typeof(TService).Name} can't be registered before a {typeof(T).Name} is created");
        container._services[typeof(TService)] = service;
        service.Init();
        return service;
    }

    /// <summary>Returns the service that is registered under exactly this type; null if there is none.</summary>
    public static TService? Get<TService>() where TService : class =>
        Instance is { } container && container._services.TryGetValue(typeof(TService), out var service) ? (TService)service : null;

    /// <summary>
    /// Calls <see cref="IService.DeInit"/> on all services, in the order in which their types were registered, and removes the
    /// container.
    /// </summary>
    public virtual void DeInit()
    {
        foreach (var service in _services.Values)
            service.DeInit();
        _services.Clear();
        Instance = null;
    }
}

/// <summary>The services that exist as long as the game runs.</summary>
public sealed class GlobalServiceContainer : ServiceContainer<GlobalServiceContainer>
{
    public static GlobalServiceContainer Create() => Instance ??= new();
}

/// <summary>The services of one game scene.</summary>
public sealed class LocalServiceContainer : ServiceContainer<LocalServiceContainer>
{
    /// <summary>Creates a container, after ending the services of the previous scene.</summary>
    public static LocalServiceContainer Create()
    {
        Release();
        return Instance = new();
    }

    public static void Release() => Instance?.DeInit();
}
