using System.Numerics;

namespace Engine.Interface;

/// <summary>
/// A component of an interface object, which has a rectangle. A screen is written as one tree of object initialisers, from back
/// to front. Without a <see cref="Place"/>, an element fills its parent.
/// </summary>
public abstract class UiComponent : Component
{
    public string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    public bool Active
    {
        get => Object.Active;
        set => Object.Active = value;
    }

    public Place Place
    {
        set => value.ApplyTo(Rect);
    }

    /// <summary>Adds more components to the same object.</summary>
    public Component[] With
    {
        init
        {
            foreach (var component in value)
                Object.Add(component);
        }
    }

    /// <summary>Adds children, from back to front.</summary>
    public UiComponent[] Children
    {
        init => Add(value);
    }

    /// <summary>
    /// Whether the pointer can hit the rectangle. If not, a press goes to whatever is behind it, even the board.
    /// </summary>
    public bool TakesRays { get; set; }

    internal override bool NeedsRect => true;

    /// <summary>
    /// Whether the pointer passes through the element at this point of the window, although it can hit the rest.
    /// </summary>
    protected internal virtual bool LetsThrough(Vector2 windowPoint) => false;

    /// <summary>Adds children in front of the existing ones.</summary>
    public void Add(params ReadOnlySpan<UiComponent> children)
    {
        foreach (var child in children)
            Object.Add(child.Object);
    }
}

/// <summary>An invisible element that contains others.</summary>
public sealed class Area : UiComponent;
