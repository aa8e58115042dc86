using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tools.Content;

/// <summary>A mistake in the game's content, and where it is.</summary>
public sealed record ContentFault(string File, string Place, string Reason)
{
    /// <summary>Returns a fault at a place in a JSON file.</summary>
    public static ContentFault At(JToken token, string file, string reason) => new($"{file}, line {((IJsonLineInfo)token).LineNumber}", token.Path, reason);

    public override string ToString() => Place.Length == 0 ? $"{File}: {Reason}" : $"{File}: {Place}: {Reason}";
}
