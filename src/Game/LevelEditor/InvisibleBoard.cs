using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace LevelEditor;

/// <summary>Plays a level by the game's own rules, without drawing anything.</summary>
public sealed class InvisibleBoard : IRiruvuLookup
{
    readonly LevelFeatureController _features = new() { Container = new() };
    readonly Dictionary<Cell, Arrow> _riruvu = [];
    readonly Cell _size;
    readonly List<Arrow> _arrows;

    public InvisibleBoard(LevelDto level)
    {
        _size = level.GetSize();
        _features.SetFieldSize(_size);
        foreach (var feature in level.LevelFeatureData.Select(feature => InvisibleFeature.From(feature, _size.X)))
            _features.Register(feature.Model.Position, feature);
        _arrows = [.. (level.Revedo ?? []).Select(AddArrow)];
    }

    /// <summary>The remaining arrows.</summary>
    public IReadOnlyList<Arrow> Remaining => _arrows;

    IEnumerable<InvisibleFeature> Features => _features.EnumerateViews().Cast<InvisibleFeature>();

    /// <summary>Removes free arrows until there are none; true if all arrows are gone.</summary>
    public bool CanBeEmptied()
    {
        while (_arrows.RemoveAll(TryTake) > 0) { }
        return _arrows.Count == 0;
    }

    /// <summary>Returns the arrow's way past the arrows and features that remain.</summary>
    public ArrowPath FindWay(Arrow arrow) => ArrowPathBuilder.Build(arrow, Cell.Zero, _size, this, _features);

    bool IRiruvuLookup.TryGetArrow(Cell tile, [MaybeNullWhen(false)] out Arrow arrow, bool includeCollected) => _riruvu.TryGetValue(tile, out arrow);

    Arrow AddArrow(ArrowDto dto)
    {
        var arrow = new Arrow(controller: null, featureController: null);
        foreach (var tile in dto.GetTiles(_size.X))
            _riruvu.Add(tile, arrow.AddTile(tile));
        return arrow;
    }

    bool TryTake(Arrow arrow)
    {
        if (FindWay(arrow).Locked)
            return false;
        foreach (var tile in arrow.Tiles)
            _riruvu.Remove(tile);
        foreach (var feature in Features)
            feature.Interact(moveout: true);
        foreach (var feature in Features.Where(static feature => !feature.Active).ToArray())
            _features.DropFeature(feature.Model.Position);
        return true;
    }
}
