using System.Numerics;

namespace Engine.Interface;

/// <summary>
/// The position and size of an element in its parent, in canvas units, measured inwards from the named side with y down. An
/// element rotates and scales around its middle, unless <see cref="HeldAt"/> gives another point.
/// </summary>
public readonly record struct Place
{
    static readonly Vector2 Middle = new(0.5f, 0.5f);

    readonly Vector2 _anchorMin, _anchorMax, _pivot, _position, _sizeDelta;

    Place(Vector2 anchorMin, Vector2 anchorMax, Vector2 pivot, Vector2 position, Vector2 sizeDelta)
    {
        _anchorMin = anchorMin;
        _anchorMax = anchorMax;
        _pivot = pivot;
        _position = position;
        _sizeDelta = sizeDelta;
    }

    /// <summary>Returns a place at the parent's upper left corner.</summary>
    public static Place At(float x, float y, float width, float height) =>
        Anchored(new(0, 1), x + width / 2, -y - height / 2, width, height);

    /// <inheritdoc cref="At(float, float, float, float)"/>
    public static Place At(float x, float y, Vector2 size) => At(x, y, size.X, size.Y);

    /// <summary>
    /// Returns a place below the parent's upper edge, centred horizontally; <paramref name="x"/> moves it to the right.
    /// </summary>
    public static Place Top(float y, float width, float height, float x = 0) =>
        Anchored(new(0.5f, 1), x, -y - height / 2, width, height);

    /// <inheritdoc cref="Top(float, float, float, float)"/>
    public static Place Top(float y, Vector2 size, float x = 0) => Top(y, size.X, size.Y, x);

    /// <summary>
    /// Returns a place above the parent's lower edge, centred horizontally; <paramref name="x"/> moves it to the right.
    /// </summary>
    public static Place Bottom(float y, float width, float height, float x = 0) =>
        Anchored(new(0.5f, 0), x, y + height / 2, width, height);

    /// <inheritdoc cref="Bottom(float, float, float, float)"/>
    public static Place Bottom(float y, Vector2 size, float x = 0) => Bottom(y, size.X, size.Y, x);

    /// <summary>Returns a place at the parent's upper right corner.</summary>
    public static Place UpperRight(float x, float y, float width, float height) =>
        Anchored(Vector2.One, -x - width / 2, -y - height / 2, width, height);

    /// <summary>Returns a place at the parent's lower right corner.</summary>
    public static Place LowerRight(float x, float y, float width, float height) =>
        Anchored(new(1, 0), -x - width / 2, y + height / 2, width, height);

    /// <summary>Returns a place at the parent's left edge, centred vertically; <paramref name="y"/> moves it down.</summary>
    public static Place Left(float x, float width, float height, float y = 0) =>
        Anchored(new(0, 0.5f), x + width / 2, -y, width, height);

    /// <summary>Returns a place at the parent's right edge, centred vertically; <paramref name="y"/> moves it down.</summary>
    public static Place Right(float x, float width, float height, float y = 0) =>
        Anchored(new(1, 0.5f), -x - width / 2, -y, width, height);

    public static Place Centre(float width, float height, float x = 0, float y = 0) =>
        Anchored(Middle, x, -y, width, height);

    /// <inheritdoc cref="Centre(float, float, float, float)"/>
    public static Place Centre(Vector2 size, float x = 0, float y = 0) => Centre(size.X, size.Y, x, y);

    /// <summary>
    /// Returns a place that fills the parent except for these distances from its edges. With
    /// negative ones it extends beyond the parent.
    /// </summary>
    public static Place Fill(float left = 0, float top = 0, float right = 0, float bottom = 0) =>
        Stretched(Vector2.Zero, Vector2.One, new(left, bottom), new(-right, -top));

    /// <summary>Returns a place in the middle of the parent with this share of its size.</summary>
    public static Place Share(float share) => Stretched(new((1 - share) / 2), new((1 + share) / 2), Vector2.Zero, Vector2.Zero);

    /// <summary>Returns a place that fills the parent when the element itself has this scale.</summary>
    public static Place FillScaled(float scale) => Share(1 / scale);

    /// <summary>Returns one of several equal columns of the parent.</summary>
    public static Place Part(int index, int count) => Stretched(new((float)index / count, 0), new((index + 1f) / count, 1), Vector2.Zero, Vector2.Zero);

    /// <summary>Returns a place along the whole upper edge.</summary>
    public static Place TopBar(float height, float y = 0, float sides = 0) =>
        Stretched(new(0, 1), Vector2.One, new(sides, -y - height), new(-sides, -y));

    /// <summary>Returns a place along the whole left edge.</summary>
    public static Place LeftBar(float width, float x = 0, float top = 0, float bottom = 0) =>
        Stretched(Vector2.Zero, new(0, 1), new(x, bottom), new(x + width, -top));

    /// <summary>Returns a place along the whole right edge.</summary>
    public static Place RightBar(float width, float x = 0, float top = 0, float bottom = 0) =>
        Stretched(new(1, 0), Vector2.One, new(-x - width, bottom), new(-x, -top));

    /// <summary>Returns a place along the whole lower edge.</summary>
    public static Place BottomBar(float height, float y = 0, float sides = 0) =>
        Stretched(Vector2.Zero, new(1, 0), new(sides, y), new(-sides, y + height));

    /// <summary>
    /// Returns a column of fixed width in the middle of the parent, from top to bottom. In a wide window it keeps its width, so
    /// that its content can be placed relative to its corners.
    /// </summary>
    public static Place Column(float width = Canvas.DesignWidth, float top = 0, float bottom = 0) =>
        Stretched(new(0.5f, 0), new(0.5f, 1), new(-width / 2, bottom), new(width / 2, -top));

    /// <summary>
    /// Returns the same place with another pivot, the point that the element rotates and scales around and that defines its
    /// position. It is given in shares of the rectangle from the lower left corner.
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
        if (!rect.IsMirrored)
            return;
        rect.IsMirrored = false;
        Layout.Changed(rect);
    }

    // The offset leads from the anchor to the middle, with y up.
    static Place Anchored(Vector2 anchor, float x, float y, float width, float height) =>
        new(anchor, anchor, Middle, new(x, y), new(width, height));

    // The corners are relative to the anchors, with y up.
    static Place Stretched(Vector2 anchorMin, Vector2 anchorMax, Vector2 lowerLeft, Vector2 upperRight) =>
        new(anchorMin, anchorMax, Middle, (lowerLeft + upperRight) / 2, upperRight - lowerLeft);
}
