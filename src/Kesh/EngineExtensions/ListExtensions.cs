using Engine;

namespace Kesh.EngineExtensions;

/// <summary>Picks and shuffles with the running game's random source.</summary>
public static class ListExtensions
{
    /// <summary>None for a missing or empty list; no random number is drawn then.</summary>
    public static T? RandomElement<T>(this IReadOnlyList<T>? list) =>
        list is null or [] ? default : list[Chance.Range(0, list.Count)];

    public static void Shuffle<T>(this IList<T> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            var other = Chance.Range(0, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
