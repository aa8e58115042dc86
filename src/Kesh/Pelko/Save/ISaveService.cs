using Kesh.Services;

namespace Pelko.Save;

/// <summary>Keeps a whole record under a key. A failure is logged and never reaches the caller.</summary>
public interface ISaveService : IService
{
    Task SaveDTOAsync<T>(string key, T dto) where T : struct;

    /// <summary>Nothing when the record was never saved or can't be read.</summary>
    Task<T?> LoadAsync<T>(string key) where T : struct;
}
