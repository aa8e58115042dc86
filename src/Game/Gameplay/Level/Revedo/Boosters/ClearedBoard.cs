using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.LevelFeature;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>The board as it will be when all arrows and blocks have left it.</summary>
sealed class ClearedBoard(ILevelFeatureLookup features) : IRiruvuLookup, ILevelFeatureLookup
{
    /// <summary>Returns the path that the arrow will have once nothing blocks it any more.</summary>
    public static ArrowPath FindPath(Arrow arrow)
    {
        var (board, cleared) = (arrow.controller!, new ClearedBoard(arrow.featureController!));
        return ArrowPathBuilder.Build(arrow, board.FieldOffset, board.FieldSize, cleared, cleared);
    }

    public bool TryGetArrow(Cell tile, [MaybeNullWhen(false)] out Arrow arrow, bool includeCollected)
    {
        arrow = null;
        return false;
    }

    public IEnumerable<ILevelFeatureView> EnumerateViews() =>
        features.EnumerateViews().Where(static view => Lasts(view as IInteractableFeature));

    public bool TryGetInteractableFeatureV2(Cell pos, Arrow.Direction currentDirection, [MaybeNullWhen(false)] out IInteractableFeature interactableFeature) =>
        features.TryGetInteractableFeatureV2(pos, currentDirection, out interactableFeature) && Lasts(interactableFeature);

    /// <summary>Whether the feature stays until the end of the level. Those that only stop arrows, as blocks do, don't.</summary>
    static bool Lasts(IInteractableFeature? feature) => feature is { ShouldPass: true };
}
