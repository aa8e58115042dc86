using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>
/// A persistent list of identifiers, stored with commas between them. A list with only an empty string is read as an empty list.
/// </summary>
public sealed class PlayerPrefsListString(string key, IEnumerable<string> defaultValue, PlayerPrefTags info = default)
    : PlayerPrefsValue<List<string>>(key, [], info)
{
    const string Separator = ",";

    readonly string _defaultText = Join(defaultValue);

    public PlayerPrefsListString(string key, PlayerPrefTags info = default) : this(key, [], info) { }

    public void Add(string item)
    {
        RealtimeValue.Add(SeparatedText.Checked(item, Separator));
        SaveChange();
    }

    public void Remove(string item)
    {
        RealtimeValue.Remove(item);
        SaveChange();
    }

    public void Clear()
    {
        RealtimeValue.Clear();
        SaveChange();
    }

    public override void Refresh()
    {
        var text = PlayerPrefsCollection.GetString(Key, _defaultText);
        RealtimeValue = string.IsNullOrWhiteSpace(text) ? [] : [.. text.Split(Separator)];
    }

    protected override void SaveToStorage(List<string> value) => PlayerPrefsCollection.SetString(Key, Join(value));

    static string Join(IEnumerable<string> items) =>
        string.Join(Separator, items.Select(item => SeparatedText.Checked(item ?? "", Separator)));
}
