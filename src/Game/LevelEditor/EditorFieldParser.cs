using Infrastructure.JsonLevel;
using Themes;

namespace LevelEditor;

/// <summary>Stands where a parser needs a controller, and puts nothing onto the board.</summary>
public sealed class EditorFieldParser : ItemsController
{
    public override void AssignColorTheme(ILevelColorTheme theme) { }

    public override void BuildLevel(LevelDto level) { }
}
