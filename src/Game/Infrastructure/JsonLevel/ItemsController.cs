using Engine;
using Themes;

namespace Infrastructure.JsonLevel;

/// <summary>Puts one kind of thing that a level has onto the board.</summary>
public abstract class ItemsController : Component
{
    public abstract void AssignColorTheme(ILevelColorTheme theme);

    public abstract void BuildLevel(LevelDto level);
}
