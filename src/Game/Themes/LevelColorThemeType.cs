namespace Themes;

/// <summary>Whether the arrows of a level have many colours or one. <see cref="Undefined"/> counts as many.</summary>
public enum LevelColorThemeType { Undefined, Colored, Monochrome }
