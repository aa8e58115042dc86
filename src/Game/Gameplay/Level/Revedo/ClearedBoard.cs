using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.LevelFeature;

namespace Gameplay.Level.Revedo;

/// <summary>A board as it will be when all arrows and blocks have left it.</summary>
/// <param name="features">All features of the board.</param>
sealed class ClearedBoard(IEnumerable<ILevelFeatureView> features, Cell size) : IRiruvuLookup, ILevelFeatureLookup
{
    readonly Dictionary<Cell, ILevelFeatureView> _features = features.Where(Lasts).ToDictionary(static view => view.Model.Position);

    /// <summary>Returns the path of an arrow, given the positions of its first two cells.</summary>
    public ArrowPath FindPath(Cell head, Cell neck) =>
        ArrowPathBuilder.Build(new Arrow(controller: null, featureController: null).AddTile(head).AddTile(neck), Cell.Zero, size, this, this);

    public bool TryGetArrow(Cell tile, [MaybeNullWhen(false)] out Arrow arrow, bool includeCollected)
    {
        arrow = null;
        return false;
    }

    public IEnumerable<ILevelFeatureView> EnumerateViews() => _features.Values;

    public bool TryGetInteractableFeatureV2(Cell pos, Arrow.Direction currentDirection, [MaybeNullWhen(false)] out IInteractableFeature interactableFeature)
    {
        interactableFeature = FeatureSearch.FindInWay(_features, size, pos, currentDirection);
        return interactableFeature != null;
    }

    /// <summary>Whether the feature stays until the end of the level.</summary>
    static bool Lasts(ILevelFeatureView view) => view.Model.Type switch
    {
        LevelFeatureType.Blade or LevelFeatureType.Pipe => true,
        LevelFeatureType.Block or LevelFeatureType.None => false,
    };
}
