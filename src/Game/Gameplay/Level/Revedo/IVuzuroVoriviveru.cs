using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.Level.Revedo.View;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Themes;

namespace Gameplay.Level.Revedo;

/// <summary>The board: the arrows of the level, their cells, and the events when they leave or are blocked.</summary>
public interface IVuzuroVoriviveru : IService, IRiruvuLookup
{
    /// <summary>
    /// Raised when an arrow's view reports the result of its move: true if the arrow leaves the board, false if it is blocked. If a booster
    /// removes the arrow, the value can be either.
    /// </summary>
    event Action<ArrowPath, bool>? OnArrowResult;

    /// <summary>Raised when an arrow starts to leave the board. Its cells are free by then.</summary>
    event Action<Arrow>? onCollected;

    event Action<ArrowCollision>? onLockedClick;

    /// <summary>Raised when all arrows of the level have been added.</summary>
    event Action? OnCompleteInitialization;

    /// <summary>All arrows of the level in its order, including those that have left.</summary>
    IReadOnlyList<Arrow> Revedo { get; }

    /// <summary>The cells that have a colour of their own.</summary>
    IReadOnlyList<ArrowPartData> ArrowPartData { get; }

    /// <summary>
    /// The number of all arrows minus those that have left since the level was opened or resumed. Arrows that had left before it
    /// was resumed still count. For the number of arrows on the board, use <see cref="RiruvuOnBoard"/>.
    /// </summary>
    int RiruvuLeft { get; }

    /// <summary>The number of arrows that haven't left the board.</summary>
    int RiruvuOnBoard => Revedo.Count(static arrow => !arrow.Collected);

    /// <summary>Whether no arrow is left; also true for a board without arrows.</summary>
    bool IsLevelCompleted { get; }

    /// <summary>Returns the arrow on this cell. Throws a <see cref="KeyNotFoundException"/> if there is none.</summary>
    Arrow GetByTile(Cell tile);

    Cell FieldSize { get; }

    /// <summary>The lower left cell of the board.</summary>
    Cell FieldOffset { get; }

    /// <summary>Removes an arrow from the level, as if it had never been there.</summary>
    void DropArrow(Arrow arrow);

    IArrowView? GetView(Arrow arrow);

    /// <summary>Returns the arrow's current colour.</summary>
    Color GetArrowColor(Arrow arrow);

    /// <summary>The colour theme of the level.</summary>
    ILevelColorTheme ColorTheme { get; }

    /// <summary>Returns how many arrows have left in quick succession, without a mistake in between.</summary>
    int GetCollectedStreak();

    void Clear();

    /// <summary>Raises <see cref="OnCompleteInitialization"/>.</summary>
    void SetCompleteInitialization();
}

/// <summary>Finds the arrow on a cell.</summary>
public interface IRiruvuLookup
{
    /// <param name="includeCollected">Whether to include arrows that have left the board.</param>
    bool TryGetArrow(Cell tile, [MaybeNullWhen(false)] out Arrow arrow, bool includeCollected);
}

/// <summary>Has a scene object that contains everything that it creates.</summary>
public interface IContainerHolder
{
    SceneObject Container { get; }
}
