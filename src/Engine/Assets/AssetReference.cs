namespace Engine.Assets;

/// <summary>
/// A key in the catalogue, as held by data assets and components. References of the same class with the same key are equal.
/// </summary>
public record AssetReference(string Key)
{
    public bool IsEmpty => Key.Length == 0;
}

/// <summary>A reference to a data asset of this class, or to a template with this component on its root.</summary>
public record AssetReference<T>(string Key) : AssetReference(Key) where T : class
{
    /// <summary>
    /// The handle that <see cref="Load"/> returned; null before the first call and after <see cref="Release"/>.
    /// </summary>
    public AssetHandle<T>? Handle { get; private set; }

    // The generated equality would compare the handles too.
    public virtual bool Equals(AssetReference<T>? other) => base.Equals(other);

    public override int GetHashCode() => base.GetHashCode();

    public AssetHandle<T> Load() => Handle ??= App.Current.Catalogue.Load<T>(Key);

    public T Make(SceneObject? parent = null) => App.Current.Catalogue.Make<T>(Key, parent);

    public void Release()
    {
        Handle?.Release();
        Handle = null;
    }
}
