using Kesh.Services;

namespace Pelko.Save;

/// <summary>Saves and loads records by their keys. Errors while reading and writing are logged, not thrown.</summary>
public interface ISaveService : IService
{
    Task SaveDTOAsync<T>(string key, T dto) where T : struct;

    /// <summary>Returns null if the record was never saved or can't be read.</summary>
    Task<T?> LoadAsync<T>(string key) where T : struct;
}
