using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Engine.Assets;

/// <summary>
/// The key given by a <see cref="TemplateAttribute"/> or an <see cref="AssetAttribute"/>, and
/// the class or method that has the attribute.
/// </summary>
sealed record Registration(string Key, bool IsTemplate, Module Module, int Token)
{
    static readonly ConcurrentDictionary<Assembly, Registration[]> Known = new();

    public MemberInfo Member => Module.ResolveMember(Token)!;

    public static Registration[] AllOf(Assembly assembly) => Known.GetOrAdd(assembly, Scan);

    /// <summary>Finds the attributes in the assembly's metadata. Unlike reflection, this loads none of its classes.</summary>
    static unsafe Registration[] Scan(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out var start, out var length))
            throw new InvalidOperationException($"{assembly} can't be searched for templates");
        var reader = new MetadataReader(start, length);
        var found = new List<Registration>();
        var names = new Dictionary<int, string?>();
        foreach (var handle in reader.CustomAttributes)
        {
            var attribute = reader.GetCustomAttribute(handle);
            var constructor = MetadataTokens.GetToken(attribute.Constructor);
            if (!names.TryGetValue(constructor, out var name))
                names[constructor] = name = NameOf(reader, attribute.Constructor);
            if (name is not (nameof(TemplateAttribute) or nameof(AssetAttribute)))
                continue;
            var values = reader.GetBlobReader(attribute.Value);
            values.ReadUInt16(); // the prolog, which is the same for all attributes
            found.Add(new(values.ReadSerializedString() ?? "", name == nameof(TemplateAttribute), assembly.ManifestModule,
                MetadataTokens.GetToken(attribute.Parent)));
        }
        return [.. found];
    }

    /// <summary>Returns the class name of an attribute from this namespace; null for any other attribute.</summary>
    static string? NameOf(MetadataReader reader, EntityHandle constructor)
    {
        // An attribute that is declared in the scanned assembly. This can't be one of ours, as the engine doesn't use them itself.
        if (constructor.Kind != HandleKind.MemberReference)
            return null;
        var owner = reader.GetMemberReference((MemberReferenceHandle)constructor).Parent;
        if (owner.Kind != HandleKind.TypeReference)
            return null;
        var type = reader.GetTypeReference((TypeReferenceHandle)owner);
        return reader.StringComparer.Equals(type.Namespace, typeof(TemplateAttribute).Namespace!) ? reader.GetString(type.Name) : null;
    }
}
