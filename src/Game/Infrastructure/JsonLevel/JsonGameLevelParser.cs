using Engine;
using Themes;

namespace Infrastructure.JsonLevel;

/// <summary>Builds a level's board with its controllers.</summary>
/// <param name="controllers">
/// The controllers, in the order in which they build. Features must come before arrows, as their behaviours subscribe to the
/// arrows' events.
/// </param>
public sealed class JsonGameLevelParser(params ItemsController[] controllers) : Component
{
    LevelDto? _levelDto;
    ILevelColorTheme? _colorTheme;

    /// <summary>The size of the board, in cells.</summary>
    public Cell Size { get; private set; }

    public void SetLevelDto(LevelDto levelDto, ILevelColorTheme? colorTheme)
    {
        (_levelDto, _colorTheme) = (levelDto, colorTheme);
        Size = levelDto.GetSize();
    }

    public void SetLevelDtoFromJson(string json, ILevelColorTheme? colorTheme) => SetLevelDto(SaveUtility.GetLevelDtoFromJson(json)!, colorTheme);

    public void InitializeControllers()
    {
        if (_levelDto == null)
            throw new InvalidOperationException($"{nameof(SetLevelDto)} comes first");
        foreach (var controller in controllers)
        {
            if (_colorTheme != null)
                controller.AssignColorTheme(_colorTheme);
            controller.BuildLevel(_levelDto);
        }
    }
}
