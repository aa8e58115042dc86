using System.Numerics;
using Engine.Interface;

namespace Look;

/// <summary>The portrait of a player: a bird in a circle, with a frame around it.</summary>
public sealed class Portrait : Button, ISurfaced
{
    /// <summary>The size of the frame relative to that of the circle.</summary>
    const float FrameScale = 1.17f;

    /// <summary>A corner radius that is larger than half of any portrait, which makes the mask a circle.</summary>
    const float Round = 1000;

    /// <summary>
    /// The position of the alert on both axes, as a share of the portrait's size: on the frame, at the upper right.
    /// </summary>
    const float AlertAt = 0.95f;

    public static readonly Vector2 Size = new(198);

    public Portrait()
    {
        Alert.Rect.AnchorMin = new(AlertAt);
        Alert.Rect.AnchorMax = new(AlertAt);
        Alert.Rect.AnchoredPosition = default;
        Add(new Mask { CornerRadius = Round, Children = [Bird] }, Frame, Alert);
    }

    public Portrait(string bird, string? frame = null) : this()
    {
        Bird.Picture = Pictures.Icon($"avatars/{bird}");
        if (frame != null)
            Frame.Picture = Pictures.Icon($"frames/{frame}");
    }

    public Image Bird { get; } = new Icon();
    public Image Frame { get; } = new Icon { Place = Place.Share(FrameScale) };

    /// <summary>The dot that is active when there is a new bird or frame to choose.</summary>
    public UiComponent Alert { get; } = new AlertDot { Active = false };

    /// <summary>
    /// The surface below the portrait. With it, marks on the portrait find the colour behind it: see
    /// <see cref="Look.Surface.BelowElementWith"/>.
    /// </summary>
    public Surface Surface => Surface.Below(this);
}
