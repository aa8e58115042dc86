namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>Stands where a persistent value is expected, but always holds its default and touches no store.</summary>
public sealed class DebugPrefsDummyValue<T>
{
    readonly T _value;

    public DebugPrefsDummyValue(string key, T defaultValue, PlayerPrefTags info = default) => _value = defaultValue;

    public event Action<T> Changed { add { } remove { } }

    public T Value { get => _value; set { } }
}
