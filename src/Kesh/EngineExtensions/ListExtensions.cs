using Engine;

namespace Kesh.EngineExtensions;

/// <summary>Picks random elements and shuffles lists with the random generator of the running game.</summary>
public static class ListExtensions
{
    /// <summary>
    /// Returns a random element. For a null or empty list, returns the default value and draws no random number.
    /// </summary>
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
