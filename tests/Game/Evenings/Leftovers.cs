using System.Reflection;
using Engine;

namespace GameTests.Evenings;

/// <summary>Counts the components, event handlers and pending waits that the running game still references, by type.</summary>
sealed class Leftovers
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    const BindingFlags Shared = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Assembly[] Ours = [typeof(App).Assembly, typeof(Kesh.Services.Pool).Assembly, typeof(GameAssets).Assembly];
    static readonly Dictionary<Type, FieldInfo[]> FieldsOfTypes = [];

    readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);
    readonly Stack<object> _toVisit = [];
    readonly SortedDictionary<string, int> _counts = [];

    Leftovers() { }

    public static IReadOnlyDictionary<string, int> Count()
    {
        var leftovers = new Leftovers();
        leftovers.Add(App.Current);
        foreach (var field in Ours.SelectMany(static assembly => assembly.GetTypes()).Where(static type => !type.ContainsGenericParameters)
            .SelectMany(static type => type.GetFields(Shared)).Where(static field => field.FieldType.Name.StartsWith("PerGame")))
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

    void Visit(object thing)
    {
        if (thing is Component)
            Note($"component {thing.GetType().Name}");
        if (thing is Delegate listener)
        {
            foreach (var one in listener.GetInvocationList())
                Add(one.Target);
            return;
        }
        if (thing is Array array)
        {
            if (!array.GetType().GetElementType()!.IsPrimitive)
                foreach (var item in array)
                    Add(item);
            return;
        }
        foreach (var field in FieldsOf(thing.GetType()))
        {
            var value = field.GetValue(thing);
            if (value is Delegate listeners)
                foreach (var one in listeners.GetInvocationList())
                    Note($"listener of {field.DeclaringType!.Name}.{field.Name}: {one.Method.DeclaringType?.Name}.{one.Method.Name}");
            Add(value);
        }
    }

    void Note(string kind) => _counts[kind] = _counts.GetValueOrDefault(kind) + 1;

    void Add(object? thing)
    {
        if (thing is null or string or Type or MemberInfo or Assembly or Thread or Pointer || thing.GetType().IsPrimitive)
            return;
        if (thing.GetType().IsValueType || _seen.Add(thing))
            _toVisit.Push(thing);
    }

    static FieldInfo[] FieldsOf(Type type)
    {
        if (FieldsOfTypes.TryGetValue(type, out var fields))
            return fields;
        var own = type.GetFields(Own).Where(static field => !field.FieldType.IsPrimitive && !field.FieldType.IsPointer && !field.FieldType.IsEnum && field.FieldType != typeof(string));
        return FieldsOfTypes[type] = [.. own, .. type.BaseType is { } parent ? FieldsOf(parent) : []];
    }
}
