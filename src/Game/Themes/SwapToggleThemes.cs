using Engine;
using Engine.Interface;

namespace Gameplay.Monobehaviors;

/// <summary>Shows a different picture in each theme. The pictures of this game change their colours instead.</summary>
public sealed class ImageToggleTheme(Image? image, Picture darkSprite, Picture lightSprite) : BaseToggleTheme
{
    public override void ToggleTheme(bool isDark, bool withAnimation) => image?.Picture = isDark ? darkSprite : lightSprite;
}

/// <summary>Shows some objects in the dark theme only, and others in the light one. The game has no such objects yet.</summary>
public sealed class ObjectToggleTheme : BaseToggleTheme
{
    /// <summary>The objects that are active in the dark theme.</summary>
    public SceneObject?[] ActiveObjects { get; init; } = [];

    /// <summary>The objects that are active in the light theme.</summary>
    public SceneObject?[] InactiveObjects { get; init; } = [];

    public override void ToggleTheme(bool isDark, bool withAnimation)
    {
        foreach (var dark in ActiveObjects)
            dark?.Active = isDark;
        foreach (var light in InactiveObjects)
            light?.Active = !isDark;
    }
}
