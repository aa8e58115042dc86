using System.Numerics;
using Engine.Interface;

namespace Look;

/// <summary>A bird in a circle, and its frame around it.</summary>
public sealed class Portrait : Button, ISurfaced
{
    /// <summary>The frame's size for a circle of 1.</summary>
    const float FrameScale = 1.17f;

    /// <summary>More than half of any bird that is shown.</summary>
    const float Round = 1000;

    /// <summary>On the frame, to the upper right.</summary>
    const float AlertAt = 0.95f;

    public static readonly Vector2 Size = new(198);

    public Portrait()
    {
        (Alert.Rect.AnchorMin, Alert.Rect.AnchorMax, Alert.Rect.AnchoredPosition) = (new(AlertAt), new(AlertAt), default);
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

    /// <summary>Switched on when there is a new bird or frame to choose.</summary>
    public UiComponent Alert { get; } = new AlertDot { Active = false };

    /// <summary>Lets marks find out what they are cut out of: see <see cref="Look.Surface.Behind"/>.</summary>
    public Surface Surface => Surface.Below(this);
}
