using System.Numerics;

namespace Engine.Interface;

/// <summary>
/// Where an element hangs in its parent, said the way one measures a picture: canvas units, from the named side inwards,
/// y down. Every place turns and grows around its middle, unless it is <see cref="HeldAt"/> another point.
/// </summary>
public readonly record struct Place
{
    static readonly Vector2 Middle = new(0.5f, 0.5f);

    readonly Vector2 _anchorMin, _anchorMax, _pivot, _position, _sizeDelta;

    Place(Vector2 anchorMin, Vector2 anchorMax, Vector2 pivot, Vector2 position, Vector2 sizeDelta) =>
        (_anchorMin, _anchorMax, _pivot, _position, _sizeDelta) = (anchorMin, anchorMax, pivot, position, sizeDelta);

    /// <summary>From the parent's upper left corner.</summary>
    public static Place At(float x, float y, float width, float height) =>
        Hung(new(0, 1), x + width / 2, -y - height / 2, width, height);

    /// <inheritdoc cref="At(float, float, float, float)"/>
    public static Place At(float x, float y, Vector2 size) => At(x, y, size.X, size.Y);

    /// <summary>Below the upper edge, centred; <paramref name="x"/> moves it to the right.</summary>
    public static Place Top(float y, float width, float height, float x = 0) =>
        Hung(new(0.5f, 1), x, -y - height / 2, width, height);

    /// <inheritdoc cref="Top(float, float, float, float)"/>
    public static Place Top(float y, Vector2 size, float x = 0) => Top(y, size.X, size.Y, x);

    /// <summary>Above the lower edge, centred; <paramref name="x"/> moves it to the right.</summary>
    public static Place Bottom(float y, float width, float height, float x = 0) =>
        Hung(new(0.5f, 0), x, y + height / 2, width, height);

    /// <inheritdoc cref="Bottom(float, float, float, float)"/>
    public static Place Bottom(float y, Vector2 size, float x = 0) => Bottom(y, size.X, size.Y, x);

    /// <summary>From the parent's upper right corner.</summary>
    public static Place UpperRight(float x, float y, float width, float height) =>
        Hung(Vector2.One, -x - width / 2, -y - height / 2, width, height);

    /// <summary>From the parent's lower right corner.</summary>
    public static Place LowerRight(float x, float y, float width, float height) =>
        Hung(new(1, 0), -x - width / 2, y + height / 2, width, height);

    /// <summary>From the left edge, halfway up; <paramref name="y"/> moves it down.</summary>
    public static Place Left(float x, float width, float height, float y = 0) =>
        Hung(new(0, 0.5f), x + width / 2, -y, width, height);

    /// <summary>From the right edge, halfway up; <paramref name="y"/> moves it down.</summary>
    public static Place Right(float x, float width, float height, float y = 0) =>
        Hung(new(1, 0.5f), -x - width / 2, -y, width, height);

    public static Place Centre(float width, float height, float x = 0, float y = 0) =>
        Hung(Middle, x, -y, width, height);

    /// <inheritdoc cref="Centre(float, float, float, float)"/>
    public static Place Centre(Vector2 size, float x = 0, float y = 0) => Centre(size.X, size.Y, x, y);

    /// <summary>As large as the parent but for these distances; below zero it stands out.</summary>
    public static Place Fill(float left = 0, float top = 0, float right = 0, float bottom = 0) =>
        Stretched(Vector2.Zero, Vector2.One, new(left, bottom), new(-right, -top));

    /// <summary>In the middle of the parent, this many times as large.</summary>
    public static Place Share(float share) => Stretched(new((1 - share) / 2), new((1 + share) / 2), Vector2.Zero, Vector2.Zero);

    /// <summary>As large as the parent, for something that has this scale itself.</summary>
    public static Place FillScaled(float scale) => Share(1 / scale);

    /// <summary>One of several equal columns of the parent.</summary>
    public static Place Part(int index, int count) => Stretched(new((float)index / count, 0), new((index + 1f) / count, 1), Vector2.Zero, Vector2.Zero);

    /// <summary>Along the whole upper edge.</summary>
    public static Place TopBar(float height, float y = 0, float sides = 0) =>
        Stretched(new(0, 1), Vector2.One, new(sides, -y - height), new(-sides, -y));

    /// <summary>Along the whole left edge.</summary>
    public static Place LeftBar(float width, float x = 0, float top = 0, float bottom = 0) =>
        Stretched(Vector2.Zero, new(0, 1), new(x, bottom), new(x + width, -top));

    /// <summary>Along the whole right edge.</summary>
    public static Place RightBar(float width, float x = 0, float top = 0, float bottom = 0) =>
        Stretched(new(1, 0), Vector2.One, new(-x - width, bottom), new(-x, -top));

    /// <summary>Along the whole lower edge.</summary>
    public static Place BottomBar(float height, float y = 0, float sides = 0) =>
        Stretched(Vector2.Zero, new(1, 0), new(sides, y), new(-sides, y + height));

    /// <summary>
    /// The middle of the parent from top to bottom. In a window that is wide the screen's column keeps its width, and
    /// what lies in it can be measured from its corner.
    /// </summary>
    public static Place Column(float width = Canvas.DesignWidth, float top = 0, float bottom = 0) =>
        Stretched(new(0.5f, 0), new(0.5f, 1), new(-width / 2, bottom), new(width / 2, -top));

    /// <summary>
    /// The same place, with the point around which it turns and grows, and which its position tells of, given as shares
    /// of the rectangle from its lower left corner.
    /// </summary>
    public Place HeldAt(float x, float y)
    {
        var pivot = new Vector2(x, y);
        return new(_anchorMin, _anchorMax, pivot, _position + (pivot - _pivot) * _sizeDelta, _sizeDelta);
    }

    internal void ApplyTo(RectTransform rect)
    {
        rect.AnchorMin = _anchorMin;
        rect.AnchorMax = _anchorMax;
        rect.Pivot = _pivot;
        rect.SizeDelta = _sizeDelta;
        rect.AnchoredPosition = _position;
    }

    static Place Hung(Vector2 anchor, float x, float y, float width, float height) =>
        new(anchor, anchor, Middle, new(x, y), new(width, height));

    // The corners are seen from the anchors, y up.
    static Place Stretched(Vector2 anchorMin, Vector2 anchorMax, Vector2 lowerLeft, Vector2 upperRight) =>
        new(anchorMin, anchorMax, Middle, (lowerLeft + upperRight) / 2, upperRight - lowerLeft);
}
