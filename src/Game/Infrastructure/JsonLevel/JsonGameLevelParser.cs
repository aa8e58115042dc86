using Engine;
using Themes;

namespace Infrastructure.JsonLevel;

/// <summary>Builds the board of a level.</summary>
/// <param name="controllers">
/// In the order in which they build. Features come first: their rules must be there before the arrows are.
/// </param>
public sealed class JsonGameLevelParser(params ItemsController[] controllers) : Component
{
    LevelDto? _levelDto;
    ILevelColorTheme? _colorTheme;

    /// <summary>The board's, in cells.</summary>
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
