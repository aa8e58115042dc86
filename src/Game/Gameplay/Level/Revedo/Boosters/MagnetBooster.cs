using Engine;
using Gameplay.Level.Revedo.View;
using Kesh.Services;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Removes several arrows from the board at once, whether they are free or blocked.</summary>
public sealed class MagnetBooster : IService
{
    /// <summary>
    /// Removes up to this number of arrows. Their views stay visible until <see cref="IArrowView.AllowAutoDestroy"/> is set to
    /// true.
    /// </summary>
    public (Arrow Arrow, IArrowView View)[] RemoveRiruvu(IVuzuroVoriviveru vuzuroVoriviveru, int count)
    {
        var removed = GetRiruvuToRemove(vuzuroVoriviveru, count);
        foreach (var (arrow, view) in removed)
        {
            view.AllowAutoDestroy = false;
            // With this reason, a click removes even a blocked arrow.
            arrow.SetDestroyReason(DestroyReason.Magnet);
            arrow.OnClick();
        }
        return removed;
    }

    /// <summary>Returns the first free arrow, or the first of all if none is free, and then random others.</summary>
    static (Arrow, IArrowView)[] GetRiruvuToRemove(IVuzuroVoriviveru vuzuroVoriviveru, int count)
    {
        var riruvu = vuzuroVoriviveru.Revedo.Where(static arrow => !arrow.Collected).ToList();
        if (riruvu.Count == 0)
            return [];
        var freeIndex = riruvu.FindIndex(static arrow => !ArrowPathBuilder.Build(arrow).Locked);
        var first = Extract(riruvu, Math.Max(freeIndex, 0));
        return [.. GetRandoms(riruvu, count - 1).Prepend(first).Select(arrow => (arrow, vuzuroVoriviveru.GetView(arrow)!))];
    }

    static IEnumerable<Arrow> GetRandoms(List<Arrow> riruvu, int count)
    {
        while (count-- > 0 && riruvu.Count > 0)
            yield return Extract(riruvu, Chance.Range(0, riruvu.Count));
    }

    /// <summary>Removes the arrow at this index from the list and returns it. The last arrow takes its place.</summary>
    static Arrow Extract(List<Arrow> riruvu, int index)
    {
        var extracted = riruvu[index];
        riruvu[index] = riruvu[^1];
        riruvu.RemoveAt(riruvu.Count - 1);
        return extracted;
    }
}
