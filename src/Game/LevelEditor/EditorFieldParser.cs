using Infrastructure.JsonLevel;
using Themes;

namespace LevelEditor;

/// <summary>
/// A placeholder for the game's <see cref="FieldParser"/> that ignores the level: <see cref="FieldController"/> creates the
/// editor's dots.
/// </summary>
public sealed class EditorFieldParser : ItemsController
{
    public override void AssignColorTheme(ILevelColorTheme theme) { }

    public override void BuildLevel(LevelDto level) { }
}
