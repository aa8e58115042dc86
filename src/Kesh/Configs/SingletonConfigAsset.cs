using Engine;

namespace Kesh.Configs;

/// <summary>An asset of which the game has exactly one, so that it can be found without a key.</summary>
public abstract class SingletonConfigAsset<T> where T : SingletonConfigAsset<T>
{
    static readonly PerGame<T> Found = new();

    public static T Instance => Found.Value ??= Find();

    static T Find()
    {
        T[] assets = [.. App.Current.Catalogue.AllOf<T>()];
        if (assets.Length == 0)
            throw new InvalidOperationException("Could not find any singleton config asset instance in the resources");
        if (assets.Length > 1)
            Log.Warning("Multiple instances of the singleton config asset found in the resources");
        return assets[0];
    }
}
