using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections;

/// <summary>
/// A persistent list of integers, strings or dates, stored with commas between them. After changing it in place, call
/// <see cref="PlayerPrefsBase.ForceSave"/>.
/// </summary>
public sealed class PlayerPrefsList<T>(string key, PlayerPrefTags info = default) : PlayerPrefsValue<List<T>>(key, [], info)
{
    const string ArraySeparator = ",";

    public override void Refresh()
    {
        var text = PlayerPrefsCollection.GetString(Key, "");
        RealtimeValue = text.Length == 0 ? [] : [.. text.Split(ArraySeparator).Select(PlayerPrefsCollectionDatas.Read<T>)];
    }

    protected override void SaveToStorage(List<T> value) =>
        PlayerPrefsCollection.SetString(Key, string.Join(ArraySeparator,
            value.Select(element => SeparatedText.Checked(PlayerPrefsCollectionDatas.Write(element), ArraySeparator))));
}
