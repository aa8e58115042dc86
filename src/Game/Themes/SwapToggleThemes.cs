using Engine;
using Engine.Interface;

namespace Gameplay.Monobehaviors;

/// <summary>Shows a different picture in each theme.</summary>
public sealed class ImageToggleTheme(Image? image, Picture darkSprite, Picture lightSprite) : BaseToggleTheme
{
    public override void ToggleTheme(bool isDark, bool withAnimation) => image?.Picture = isDark ? darkSprite : lightSprite;
}

/// <summary>Shows some objects in the dark theme only, and others in the light one.</summary>
public sealed class ObjectToggleTheme : BaseToggleTheme
{
    public SceneObject?[] ActiveObjects { get; init; } = [];
    public SceneObject?[] InactiveObjects { get; init; } = [];

    public override void ToggleTheme(bool isDark, bool withAnimation)
    {
        foreach (var shown in ActiveObjects)
            shown?.Active = isDark;
        foreach (var hidden in InactiveObjects)
            hidden?.Active = !isDark;
    }
}
