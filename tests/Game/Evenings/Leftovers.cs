using System.Reflection;
using Engine;

namespace GameTests.Evenings;

/// <summary>
/// Counts the components and event handlers that the running game still references, by type. A pending wait counts as a handler,
/// as it holds its continuation.
/// </summary>
sealed class Leftovers
{
    const BindingFlags InstanceMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    const BindingFlags StaticMembers = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Assembly[] GameAssemblies = [typeof(App).Assembly, typeof(Kesh.Services.Pool).Assembly, typeof(GameAssets).Assembly];
    static readonly Dictionary<Type, FieldInfo[]> FieldsOfTypes = [];

    readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);
    readonly Stack<object> _toVisit = [];
    readonly SortedDictionary<string, int> _counts = [];

    Leftovers() { }

    public static IReadOnlyDictionary<string, int> Count()
    {
        var leftovers = new Leftovers();
        leftovers.Add(App.Current);
        // Each running game keeps its static state in fields of the type PerGame.
        foreach (var field in GameAssemblies.SelectMany(static assembly => assembly.GetTypes()).Where(static type => !type.ContainsGenericParameters)
            .SelectMany(static type => type.GetFields(StaticMembers)).Where(static field => field.FieldType.Name.StartsWith("PerGame")))
            leftovers.Add(field.GetValue(null));
        while (leftovers._toVisit.TryPop(out var next))
            leftovers.Visit(next);
        return leftovers._counts;
    }

    /// <summary>Returns a line for each type of which there are more than before.</summary>
    public static string Compare(IReadOnlyDictionary<string, int> before, IReadOnlyDictionary<string, int> after) => string.Join('\n',
        from kind in after
        let more = kind.Value - before.GetValueOrDefault(kind.Key)
        where more > 0
        select $"{more} more: {kind.Key}");

    void Visit(object value)
    {
        if (value is Component)
            Note($"component {value.GetType().Name}");
        if (value is Delegate callback)
        {
            foreach (var handler in callback.GetInvocationList())
                Add(handler.Target);
            return;
        }
        if (value is Array array)
        {
            if (!array.GetType().GetElementType()!.IsPrimitive)
                foreach (var item in array)
                    Add(item);
            return;
        }
        foreach (var field in FieldsOf(value.GetType()))
        {
            var member = field.GetValue(value);
            if (member is Delegate handlers)
                foreach (var handler in handlers.GetInvocationList())
                    Note($"handler of {field.DeclaringType!.Name}.{field.Name}: {handler.Method.DeclaringType?.Name}.{handler.Method.Name}");
            Add(member);
        }
    }

    void Note(string kind) => _counts[kind] = _counts.GetValueOrDefault(kind) + 1;

    void Add(object? value)
    {
        if (value is null or string or Type or MemberInfo or Assembly or Thread or Pointer || value.GetType().IsPrimitive)
            return;
        if (value.GetType().IsValueType || _seen.Add(value))
            _toVisit.Push(value);
    }

    static FieldInfo[] FieldsOf(Type type)
    {
        if (FieldsOfTypes.TryGetValue(type, out var fields))
            return fields;
        var declared = type.GetFields(InstanceMembers).Where(static field => !field.FieldType.IsPrimitive && !field.FieldType.IsPointer && !field.FieldType.IsEnum && field.FieldType != typeof(string));
        return FieldsOfTypes[type] = [.. declared, .. type.BaseType is { } parent ? FieldsOf(parent) : []];
    }
}
