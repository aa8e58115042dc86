namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

/// <summary>Stores persistent values. Reading a missing key returns the default.</summary>
public interface IPlayerPrefsBackend
{
    int GetInt(string key, int defaultValue);
    float GetFloat(string key, float defaultValue);
    string GetString(string key, string defaultValue);

    void SetInt(string key, int value);
    void SetFloat(string key, float value);
    void SetString(string key, string value);

    bool HasValue(string key);
    void DeleteValue(string key);
    void DeleteAll();
    void SaveDataIfChanged();
}
