namespace Themes;

/// <summary>Whether the arrows of a level have many colours or one.</summary>
public enum LevelColorThemeType { Undefined, Colored, Monochrome }
