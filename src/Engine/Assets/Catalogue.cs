using System.Numerics;
using System.Reflection;

namespace Engine.Assets;

/// <summary>
/// Everything that the game makes or loads by a key: templates, of which each call makes a new instance, and data assets,
/// made once and shared. All of it is code or lies on the disk, so nothing here ever waits.
/// </summary>
public sealed class Catalogue
{
    readonly Dictionary<string, CatalogueEntry> _entries = [];
    readonly Dictionary<string, List<string>> _labels = [];
    readonly HashSet<Assembly> _assemblies = [];

    /// <summary>The keys of all templates, in the order of registration.</summary>
    public IEnumerable<string> TemplateKeys => _entries.Values.Where(entry => entry.IsTemplate).Select(entry => entry.Key);

    /// <summary>Takes in all that carries a <see cref="TemplateAttribute"/> or an <see cref="AssetAttribute"/>, once.</summary>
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

    /// <summary>A new instance of a template: under the parent, in its place there, or as a root of the scene.</summary>
    /// <returns>The component on its root.</returns>
    public T Make<T>(string key, SceneObject? parent = null) where T : class
    {
        var instance = Build(key);
        var wanted = On<T>(instance, key);
        Place(instance, parent);
        return wanted;
    }

    public SceneObject Make(string key, SceneObject? parent = null) => Place(Build(key), parent);

    /// <summary>A new instance that has its pose in the world before its first call.</summary>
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

    /// <summary>A new instance that stands nowhere yet: whoever wants it in the scene puts it there.</summary>
    public SceneObject Build(string key) => EntryOf(key).MakeTree();

    /// <summary>Ends an instance.</summary>
    public void Release(SceneObject instance) => instance.Destroy();

    /// <summary>
    /// A data asset, or a template to read from: a tree that never gets into the scene. An error is in the handle and is
    /// thrown to those who await it.
    /// </summary>
    public AssetHandle<T> Load<T>(string key) where T : class
    {
        try
        {
            var entry = EntryOf(key);
            return new(entry.IsTemplate ? On<T>(entry.MakeTree(), key) : As<T>(entry.Share(), key));
        }
        catch (Exception error)
        {
            return new(error);
        }
    }

    /// <summary>All data assets that are registered as this class or one derived from it.</summary>
    public IEnumerable<T> AllOf<T>() where T : class =>
        _entries.Values.Where(entry => !entry.IsTemplate && entry.Gives(typeof(T))).Select(entry => (T)entry.Share());

    /// <summary>Adds keys to a named group.</summary>
    public void Label(string label, params IEnumerable<string> keys)
    {
        if (!_labels.TryGetValue(label, out var group))
            _labels[label] = group = [];
        group.AddRange(keys.Except(group));
    }

    /// <summary>The keys of a group; none when nobody has named it.</summary>
    public IReadOnlyList<string> KeysOf(string label) => _labels.TryGetValue(label, out var keys) ? keys : [];

    void Add(CatalogueEntry entry)
    {
        if (!_entries.TryAdd(entry.Key, entry))
            throw new InvalidOperationException($"\"{entry.Key}\" is registered twice: by {_entries[entry.Key].Source} and by {entry.Source}");
    }

    CatalogueEntry EntryOf(string key) =>
        _entries.GetValueOrDefault(key) ?? throw new KeyNotFoundException($"The catalogue has no \"{key}\"");

    static SceneObject Place(SceneObject instance, SceneObject? parent) =>
        parent is null ? App.Current.World.Add(instance) : parent.Add(instance);

    static T On<T>(SceneObject root, string key) where T : class =>
        root as T ?? root.Get<T>() ?? throw new InvalidCastException($"\"{key}\" has no {typeof(T).Name} on its root");

    static T As<T>(object asset, string key) where T : class =>
        asset as T ?? throw new InvalidCastException($"\"{key}\" is a {asset.GetType().Name}, not a {typeof(T).Name}");
}
