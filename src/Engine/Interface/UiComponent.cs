using System.Numerics;

namespace Engine.Interface;

/// <summary>
/// A component of an object with a rectangle on the interface. Its initialisers are the words in which screens are
/// written: one tree, read from top to bottom as one sees it from back to front. Without a place it fills its parent.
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

    /// <summary>More components for the same object.</summary>
    public Component[] With
    {
        init
        {
            foreach (var component in value)
                Object.Add(component);
        }
    }

    /// <summary>From back to front.</summary>
    public UiComponent[] Children
    {
        init => Add(value);
    }

    /// <summary>Whether the pointer hits the rectangle. What doesn't take rays lets the press through to what lies below, the board too.</summary>
    public bool TakesRays { get; set; }

    internal override bool NeedsRect => true;

    /// <summary>Whether there is a hole at this point of the window, though it takes rays elsewhere.</summary>
    protected internal virtual bool LetsThrough(Vector2 windowPoint) => false;

    /// <summary>Hangs these up in front of the children that are there.</summary>
    public void Add(params ReadOnlySpan<UiComponent> children)
    {
        foreach (var child in children)
            Object.Add(child.Object);
    }
}

/// <summary>A rectangle that shows nothing and holds others.</summary>
public sealed class Area : UiComponent;
