using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections.CollectionData;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections;

/// <summary>The converters for the elements of collections that are stored as texts with separators, by element type.</summary>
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
        // The converter is shared. Without this, an unreadable text would return the element that was read before.
        data.Value = default!;
        data.TryParseValue(text);
        return data.Value;
    }

    static BasePlayerPrefsCollectionData<T> DataOf<T>() =>
        TypeToCollectionData.TryGetValue(typeof(T), out var data)
            ? (BasePlayerPrefsCollectionData<T>)data
            : throw new NotSupportedException($"A {typeof(T).Name} has no text form for a separated collection");
}
