using Infrastructure.JsonLevel;
using Themes;

namespace LevelEditor;

/// <summary>A controller that puts nothing onto the board, for where a parser needs one.</summary>
public sealed class EditorFieldParser : ItemsController
{
    public override void AssignColorTheme(ILevelColorTheme theme) { }

    public override void BuildLevel(LevelDto level) { }
}
