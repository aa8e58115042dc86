namespace Engine.Interface;

/// <summary>A component of an object with a rectangle on the interface.</summary>
public abstract class UiComponent : Component
{
    internal override bool NeedsRect => true;
}
