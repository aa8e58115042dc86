namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>
/// A substitute for a persistent value, which always holds its default and stores nothing. The game itself doesn't use it.
/// </summary>
public sealed class DebugPrefsDummyValue<T>
{
    readonly T _value;

    public DebugPrefsDummyValue(string key, T defaultValue, PlayerPrefTags info = default) => _value = defaultValue;

    public event Action<T> Changed { add { } remove { } }

    public T Value { get => _value; set { } }
}
