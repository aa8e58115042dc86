using Engine;
using Themes;

namespace Infrastructure.JsonLevel;

/// <summary>The base class of controllers that each put one type of object from a level onto the board.</summary>
public abstract class ItemsController : Component
{
    /// <summary>Sets the colours of the level, which only its arrows have. Other objects ignore them.</summary>
    public abstract void AssignColorTheme(ILevelColorTheme theme);

    public abstract void BuildLevel(LevelDto level);
}
