using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections.CollectionData;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections;

/// <summary>The text forms that elements of separated collections can have.</summary>
public static class PlayerPrefsCollectionDatas
{
    public static readonly IReadOnlyDictionary<Type, IPlayerPrefsCollectionData> TypeToCollectionData =
        new Dictionary<Type, IPlayerPrefsCollectionData>
        {
            [typeof(int)] = new PlayerPrefsIntCollectionData(),
            [typeof(string)] = new PlayerPrefsStringCollectionData(),
            [typeof(DateTime)] = new PlayerPrefsDateTimeCollectionData(),
        };

    internal static string Write<T>(T element)
    {
        var data = DataOf<T>();
        data.Value = element;
        return data.GetValueString();
    }

    internal static T Read<T>(string text)
    {
        var data = DataOf<T>();
        // The form is shared: what it held last must not come out in place of a text that it can't read.
        data.Value = default!;
        data.TryParseValue(text);
        return data.Value;
    }

    static BasePlayerPrefsCollectionData<T> DataOf<T>() =>
        TypeToCollectionData.TryGetValue(typeof(T), out var data)
            ? (BasePlayerPrefsCollectionData<T>)data
            : throw new NotSupportedException($"A {typeof(T).Name} has no text form for a separated collection");
}
