using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections;

/// <summary>
/// A persistent dictionary of integers, strings or dates, stored as "key#value,key#value". After changing it in place, call
/// <see cref="PlayerPrefsBase.ForceSave"/>.
/// </summary>
public sealed class PlayerPrefsDictionary<TK, TV>(
    string key,
    string keyValueSeparator = PlayerPrefsDictionary<TK, TV>.DefaultKeyValueSeparator,
    string arraySeparator = PlayerPrefsDictionary<TK, TV>.DefaultArraySeparator,
    PlayerPrefTags info = default)
    : PlayerPrefsValue<Dictionary<TK, TV>>(key, [], info) where TK : notnull
{
    const string DefaultKeyValueSeparator = "#";
    const string DefaultArraySeparator = ",";

    readonly string _keyValueSeparator = keyValueSeparator;
    readonly string _arraySeparator = arraySeparator;

    public override void Refresh()
    {
        var entries = new Dictionary<TK, TV>();
        foreach (var entry in PlayerPrefsCollection.GetString(Key, "").Split(_arraySeparator, StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = entry.Split(_keyValueSeparator);
            entries[PlayerPrefsCollectionDatas.Read<TK>(parts[0])] = PlayerPrefsCollectionDatas.Read<TV>(parts[1]);
        }
        RealtimeValue = entries;
    }

    protected override void SaveToStorage(Dictionary<TK, TV> value) =>
        PlayerPrefsCollection.SetString(Key, string.Join(_arraySeparator,
            value.Select(entry => Text(entry.Key) + _keyValueSeparator + Text(entry.Value))));

    string Text<T>(T part) => SeparatedText.Checked(PlayerPrefsCollectionDatas.Write(part), _keyValueSeparator, _arraySeparator);
}
