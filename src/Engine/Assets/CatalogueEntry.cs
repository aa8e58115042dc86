using System.Reflection;

namespace Engine.Assets;

/// <summary>A template or data asset of the catalogue.</summary>
sealed class CatalogueEntry
{
    const BindingFlags AnyInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    readonly Registration? _registration;
    Func<object>? _make;
    object? _shared;

    public CatalogueEntry(Registration registration)
    {
        _registration = registration;
        Key = registration.Key;
        IsTemplate = registration.IsTemplate;
    }

    public CatalogueEntry(string key, bool isTemplate, Func<object> make)
    {
        Key = key;
        IsTemplate = isTemplate;
        _make = make;
    }

    public string Key { get; }
    public bool IsTemplate { get; }

    /// <summary>The full name of the class that registered the entry, for error messages.</summary>
    public string Source
    {
        get
        {
            var member = _registration?.Member ?? _make!.Method;
            var type = member as Type ?? member.DeclaringType!;
            // The method of a lambda belongs to a class that the compiler has generated.
            while (type.Name.StartsWith('<') && type.DeclaringType != null)
                type = type.DeclaringType;
            return type.FullName!;
        }
    }

    /// <summary>Whether this data asset is declared as the given type or as one derived from it.</summary>
    public bool Gives(Type type) =>
        // Only templates can be registered by a class; a data asset always has a method.
        type.IsAssignableFrom((_registration?.Member as MethodInfo ?? _make!.Method).ReturnType);

    /// <summary>Creates a tree that isn't in the scene yet. Its root is named after the last part of the key.</summary>
    public SceneObject MakeTree()
    {
        if (!IsTemplate)
            throw new InvalidOperationException($"\"{Key}\" is a data asset, not a template");
        var root = ((Component)Make()).Object;
        (root.Name, root.TemplateKey) = (Path.GetFileNameWithoutExtension(Key), Key);
        return root;
    }

    /// <summary>Returns the data asset, created at the first call and then shared.</summary>
    public object Share() => _shared ??= Make();

    object Make()
    {
        try
        {
            _make ??= MakerOf(_registration!.Member, IsTemplate ? typeof(Component) : typeof(object));
            return _make() ?? throw new InvalidOperationException("nothing was made");
        }
        catch (Exception error)
        {
            throw new InvalidOperationException($"\"{Key}\" of {Source} can't be made: {error.Message}", error);
        }
    }

    static Func<object> MakerOf(MemberInfo member, Type kind)
    {
        if (member is MethodInfo method)
            return method.IsStatic && method.GetParameters().Length == 0 && method.ReturnType.IsSubclassOf(kind)
                ? method.CreateDelegate<Func<object>>()
                : throw new InvalidOperationException($"{method.Name} must be static, without arguments, and return a {kind.Name}");
        var type = (Type)member;
        if (type.IsAbstract || !type.IsSubclassOf(typeof(Component)) || type.GetConstructor(AnyInstance, []) is null)
            throw new InvalidOperationException($"{type.Name} must be a component with a constructor without arguments");
        return () => Activator.CreateInstance(type, AnyInstance | BindingFlags.DoNotWrapExceptions, binder: null, args: null, culture: null)!;
    }
}
