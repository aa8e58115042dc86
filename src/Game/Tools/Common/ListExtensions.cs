namespace Tools.Common;

/// <summary>
/// Removes elements without shifting those behind them: the last element takes the free place, which changes the order.
/// The game itself doesn't need them yet.
/// </summary>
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
