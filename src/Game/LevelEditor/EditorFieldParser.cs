using Infrastructure.JsonLevel;
using Themes;

namespace LevelEditor;

/// <summary>A controller that does nothing, for parsers that require one. The editor doesn't use it yet.</summary>
public sealed class EditorFieldParser : ItemsController
{
    public override void AssignColorTheme(ILevelColorTheme theme) { }

    public override void BuildLevel(LevelDto level) { }
}
