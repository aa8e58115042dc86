using System.Globalization;
using System.Numerics;
using Engine.Interface;
using Gameplay.Configs;
using Kesh.Extensions;
using Look;

namespace UI.Components.Home;

/// <summary>A column of the next levels, connected by lines. Meant for new screens; the game doesn't use it yet.</summary>
public sealed class LevelsRoadMapComponent : UiComponent
{
    const string LevelBlockNameFormat = "lvl_block_{0:00}", LevelLineNameFormat = "lvl_line_{0:00}";

    readonly UiComponent _linesParent = new Area(), _blocksParent = new Area();

    LevelProgressLineComponent[] _levelLineInstances = [];
    LevelBlockComponent[] _levelBlockInstances = [];
    int _currentLevel;
    EDifficultyType[] _lvlDifficultyArray = [];

    public LevelsRoadMapComponent() => Add(_linesParent, _blocksParent);

    /// <summary>The centre of the lowest level, relative to the middle of the lower edge.</summary>
    public Vector2 StartPointOffset { get; init; } = new(0, 100);

    /// <summary>The distance between the centres of two neighbouring levels.</summary>
    public float Spacing { get; init; } = 190;

    /// <param name="level">The number of the level before the lowest one.</param>
    /// <param name="difficulties">The difficulty of each level, from the lowest up.</param>
    public void SetupView(int level, EDifficultyType[] difficulties)
    {
        (_currentLevel, _lvlDifficultyArray) = (level, difficulties);
        ClearInstances();
        _levelBlockInstances = [.. difficulties.Select(MakeBlock)];
        _levelLineInstances = [.. difficulties.Skip(1).Select((_, index) => MakeLine(index))];
        foreach (var (index, block) in _levelBlockInstances.Index())
            block.Setup((level + index + 1).Grouped(), active: index == 0);
    }

    public void ReSetupView() => SetupView(_currentLevel, _lvlDifficultyArray);

    public void ClearInstances()
    {
        foreach (var instance in (ReadOnlySpan<UiComponent>)[.. _levelLineInstances, .. _levelBlockInstances])
            instance.Object.Destroy();
        (_levelLineInstances, _levelBlockInstances) = ([], []);
    }

    static ColorStyleType StyleOf(EDifficultyType difficulty) => difficulty switch
    {
        EDifficultyType.Default => ColorStyleType.Normal,
        EDifficultyType.Hard => ColorStyleType.Hard,
        _ => ColorStyleType.SuperHard,
    };

    LevelBlockComponent MakeBlock(EDifficultyType difficulty, int index)
    {
        var side = LevelBlockPicture.Side;
        var block = new LevelBlockComponent(StyleOf(difficulty))
        {
            Name = NameOf(LevelBlockNameFormat, index),
            Place = Place.Bottom(MiddleOf(index) - side / 2, side, side, StartPointOffset.X),
        };
        _blocksParent.Add(block);
        return block;
    }

    LevelProgressLineComponent MakeLine(int index)
    {
        var line = new LevelProgressLineComponent
        {
            Name = NameOf(LevelLineNameFormat, index),
            Place = Place.Bottom(MiddleOf(index), Rail.Width, Spacing, StartPointOffset.X),
        };
        _linesParent.Add(line);
        return line;
    }

    float MiddleOf(int index) => StartPointOffset.Y + index * Spacing;

    static string NameOf(string format, int index) => string.Format(CultureInfo.InvariantCulture, format, index);
}
