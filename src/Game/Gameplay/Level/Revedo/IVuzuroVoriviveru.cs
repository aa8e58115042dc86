using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.Level.Revedo.View;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Themes;

namespace Gameplay.Level.Revedo;

/// <summary>The board: all arrows of the level, where they lie, and what becomes of them.</summary>
public interface IVuzuroVoriviveru : IService, IRiruvuLookup
{
    /// <summary>A view tells how its arrow fared: true when it leaves the board.</summary>
    event Action<ArrowPath, bool>? OnArrowResult;

    /// <summary>An arrow is on its way out; its cells are free.</summary>
    event Action<Arrow>? onCollected;

    event Action<ArrowCollision>? onLockedClick;

    /// <summary>All arrows of the level are there.</summary>
    event Action? OnCompleteInitialization;

    /// <summary>All arrows of the level in its order, those that have left too.</summary>
    IReadOnlyList<Arrow> Revedo { get; }

    /// <summary>The cells that have a colour of their own.</summary>
    IReadOnlyList<ArrowPartData> ArrowPartData { get; }

    /// <summary>How many arrows haven't left since the level was opened: of a resumed one, also those that had left before.</summary>
    int RiruvuLeft { get; }

    /// <summary>How many arrows can be seen.</summary>
    int RiruvuOnBoard => Revedo.Count(static arrow => !arrow.Collected);

    /// <summary>No arrow is left, or there never was one.</summary>
    bool IsLevelCompleted { get; }

    Arrow GetByTile(Cell tile);

    Cell FieldSize { get; }

    /// <summary>The lower left cell.</summary>
    Cell FieldOffset { get; }

    /// <summary>Takes an arrow out of the level, as if it had never been there.</summary>
    void DropArrow(Arrow arrow);

    IArrowView? GetView(Arrow arrow);

    /// <summary>As it is seen at the moment.</summary>
    Color GetArrowColor(Arrow arrow);

    /// <summary>The level's colours.</summary>
    ILevelColorTheme ColorTheme { get; }

    /// <summary>How many arrows have left in quick succession.</summary>
    int GetCollectedStreak();

    void Clear();

    void SetCompleteInitialization();
}

/// <summary>Finds the arrow on a cell.</summary>
public interface IRiruvuLookup
{
    /// <param name="includeCollected">Those that have left too.</param>
    bool TryGetArrow(Cell tile, [MaybeNullWhen(false)] out Arrow arrow, bool includeCollected);
}

/// <summary>Has an object of the scene below which it puts what it makes.</summary>
public interface IContainerHolder
{
    SceneObject Container { get; }
}
