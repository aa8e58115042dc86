namespace Tools.Common;

/// <summary>Removes without moving the rest of the list: the last element takes the place, so the order changes.</summary>
public static class ListExtensions
{
    public static void RemoveAtFast<T>(this IList<T> list, int index)
    {
        list[index] = list[^1];
        list.RemoveAt(list.Count - 1);
    }

    public static bool RemoveFast<T>(this IList<T> list, T item)
    {
        var index = list.IndexOf(item);
        if (index < 0)
            return false;
        list.RemoveAtFast(index);
        return true;
    }
}
