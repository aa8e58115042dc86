using System.Numerics;
using System.Reflection;

namespace Engine.Assets;

/// <summary>
/// Creates and loads everything that has a key: templates, instantiated anew by each call, and data assets, created once and
/// shared. All of it is code or a local file, so every call is synchronous.
/// </summary>
public sealed class Catalogue
{
    readonly Dictionary<string, CatalogueEntry> _entries = [];
    readonly HashSet<Assembly> _assemblies = [];

    /// <summary>The keys of all templates, in the order of registration.</summary>
    public IEnumerable<string> TemplateKeys => _entries.Values.Where(entry => entry.IsTemplate).Select(entry => entry.Key);

    /// <summary>
    /// Registers everything in the assembly that has a <see cref="TemplateAttribute"/> or an <see cref="AssetAttribute"/>. A
    /// repeated call does nothing.
    /// </summary>
    public void Register(Assembly assembly)
    {
        if (!_assemblies.Add(assembly))
            return;
        foreach (var registration in Registration.AllOf(assembly))
            Add(new(registration));
    }

    public void RegisterTemplate(string key, Func<Component> make) => Add(new(key, isTemplate: true, make));

    public void RegisterAsset<T>(string key, Func<T> make) where T : class => Add(new(key, isTemplate: false, make));

    public bool Has(string key) => _entries.ContainsKey(key);

    /// <summary>Creates an instance of a template, as a child of the parent, or as a root of the scene if that is null.</summary>
    /// <returns>The component of this type on the instance's root.</returns>
    public T Make<T>(string key, SceneObject? parent = null) where T : class
    {
        var instance = Build(key);
        var wanted = FindOnRoot<T>(instance, key);
        Place(instance, parent);
        return wanted;
    }

    public SceneObject Make(string key, SceneObject? parent = null) => Place(Build(key), parent);

    /// <summary>
    /// Creates an instance and sets its position and rotation in the world before its components get their first call.
    /// </summary>
    public SceneObject Make(string key, SceneObject? parent, Vector3 position, Quaternion rotation)
    {
        var instance = Build(key);
        var active = instance.Active;
        instance.Active = false;
        Place(instance, parent);
        instance.Transform.Position = position;
        instance.Transform.Rotation = rotation;
        instance.Active = active;
        return instance;
    }

    /// <summary>Creates an instance without adding it to the scene.</summary>
    public SceneObject Build(string key) => EntryOf(key).MakeTree();

    /// <summary>Destroys an instance.</summary>
    public void Release(SceneObject instance) => instance.Destroy();

    /// <summary>
    /// Loads a data asset, or a template as a tree that is never added to the scene, only to read from it. Errors aren't thrown
    /// here, but stored in the handle.
    /// </summary>
    public AssetHandle<T> Load<T>(string key) where T : class
    {
        try
        {
            var entry = EntryOf(key);
            return new(entry.IsTemplate ? FindOnRoot<T>(entry.MakeTree(), key) : As<T>(entry.Share(), key));
        }
        catch (Exception error)
        {
            return new(error);
        }
    }

    /// <summary>All data assets that are registered as this class or one derived from it.</summary>
    public IEnumerable<T> AllOf<T>() where T : class =>
        _entries.Values.Where(entry => !entry.IsTemplate && entry.Gives(typeof(T))).Select(entry => (T)entry.Share());

    void Add(CatalogueEntry entry)
    {
        if (!_entries.TryAdd(entry.Key, entry))
            throw new InvalidOperationException($"\"{entry.Key}\" is registered twice: by {_entries[entry.Key].Source} and by {entry.Source}");
    }

    CatalogueEntry EntryOf(string key) =>
        _entries.GetValueOrDefault(key) ?? throw new KeyNotFoundException($"The catalogue has no \"{key}\"");

    static SceneObject Place(SceneObject instance, SceneObject? parent) =>
        parent is null ? App.Current.World.Add(instance) : parent.Add(instance);

    static T FindOnRoot<T>(SceneObject root, string key) where T : class =>
        root as T ?? root.Get<T>() ?? throw new InvalidCastException($"\"{key}\" has no {typeof(T).Name} on its root");

    static T As<T>(object asset, string key) where T : class =>
        asset as T ?? throw new InvalidCastException($"\"{key}\" is a {asset.GetType().Name}, not a {typeof(T).Name}");
}
