namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>
/// Replaces a persistent value in builds without developers' tools: always holds its default and stores nothing. The game itself
/// has no such builds.
/// </summary>
public sealed class DebugPrefsDummyValue<T>
{
    readonly T _value;

    public DebugPrefsDummyValue(string key, T defaultValue, PlayerPrefTags info = default) => _value = defaultValue;

    public event Action<T> Changed { add { } remove { } }

    public T Value { get => _value; set { } }
}
