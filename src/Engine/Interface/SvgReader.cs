using System.Globalization;
using System.Numerics;
using System.Xml;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>
/// Reads the part of SVG that the icons use: paths, circles, ellipses and rectangles, filled and stroked. A library for all of
/// SVG takes ten times as long to load, and the first picture of the game needs an icon.
/// </summary>
sealed class SvgReader(XmlReader xml)
{
    /// <summary>The colour name that stands for the tint.</summary>
    const string Tint = "currentColor";

    public static Picture Read(Stream file)
    {
        using var xml = XmlReader.Create(file);
        return new SvgReader(xml).Read();
    }

    Picture Read()
    {
        xml.MoveToContent();
        var size = new Vector2(Number("width"), Number("height"));
        var shapes = new List<PaintedOutline>();
        while (xml.Read())
        {
            if (xml.NodeType != XmlNodeType.Element)
                continue;
            var outline = ReadOutline();
            foreach (var kind in (string[])["fill", "stroke"])
                if (Text(kind) is not ("" or "none") and var color)
                    shapes.Add(new(outline, ReadPaint(kind, color), color == Tint));
        }
        return new PictureOfShapes(size, shapes);
    }

    SKPath ReadOutline()
    {
        using var outline = new SKPathBuilder();
        switch (xml.Name)
        {
            case "path" when SKPath.ParseSvgPathData(Text("d")) is { } path:
                outline.AddPath(path);
                break;
            case "circle":
                outline.AddCircle(Number("cx"), Number("cy"), Number("r"));
                break;
            case "ellipse":
                var (x, y) = (Number("cx"), Number("cy"));
                var (radiusX, radiusY) = (Number("rx"), Number("ry"));
                outline.AddOval(new(x - radiusX, y - radiusY, x + radiusX, y + radiusY));
                break;
            case "rect":
                outline.AddRoundRect(SKRect.Create(Number("x"), Number("y"), Number("width"), Number("height")), Number("rx"), Number("rx"));
                break;
            default:
                throw new FormatException($"this <{xml.Name}> can't be read");
        }
        outline.FillType = Text("fill-rule") == "evenodd" ? SKPathFillType.EvenOdd : SKPathFillType.Winding;
        var result = outline.Detach();
        // The icons use no other transform than "rotate(degrees x y)".
        if (Numbers(Text("transform").Replace("rotate", "")) is [var degrees, var aroundX, var aroundY])
            result.Transform(SKMatrix.CreateRotationDegrees(degrees, aroundX, aroundY));
        return result;
    }

    SKPaint ReadPaint(string kind, string color)
    {
        if (!SKColor.TryParse(color == Tint ? "#000" : color, out var value))
            throw new FormatException($"\"{color}\" is no colour");
        return new()
        {
            IsAntialias = true,
            Color = value.WithAlpha((byte)MathF.Round(255 * Number("opacity", otherwise: 1))),
            IsStroke = kind == "stroke",
            StrokeWidth = Number("stroke-width", otherwise: 1),
            StrokeCap = Text("stroke-linecap") == "round" ? SKStrokeCap.Round : SKStrokeCap.Butt,
            StrokeJoin = Text("stroke-linejoin") == "round" ? SKStrokeJoin.Round : SKStrokeJoin.Miter,
            PathEffect = Numbers(Text("stroke-dasharray")) is { Length: > 0 } dashes ? SKPathEffect.CreateDash(dashes, 0) : null,
        };
    }

    string Text(string attribute) => xml.GetAttribute(attribute) ?? "";

    float Number(string attribute, float otherwise = 0) => Numbers(Text(attribute)) is [var number] ? number : otherwise;

    static float[] Numbers(string text) =>
        Array.ConvertAll(text.Split([' ', ',', '(', ')'], StringSplitOptions.RemoveEmptyEntries),
            static number => float.Parse(number, CultureInfo.InvariantCulture));
}
