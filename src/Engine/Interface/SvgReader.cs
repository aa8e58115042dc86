using System.Globalization;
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

    /// <summary>The attributes that a shape can have. Others, such as "style", could change how it looks.</summary>
    static readonly string[] KnownAttributes =
    [
        "id", "d", "x", "y", "width", "height", "rx", "ry", "cx", "cy", "r", "transform", "opacity", "fill", "fill-rule", "clip-rule",
        "stroke", "stroke-width", "stroke-linecap", "stroke-linejoin", "stroke-dasharray",
    ];

    public static Picture Read(Stream file)
    {
        using var xml = XmlReader.Create(file);
        return new SvgReader(xml).Read();
    }

    Picture Read()
    {
        xml.MoveToContent();
        if (Numbers(Text("viewBox")) is not [var left, var top, var width, var height])
            (left, top, width, height) = (0, 0, Number("width"), Number("height"));
        var shapes = new List<PaintedOutline>();
        while (xml.Read())
        {
            if (xml.NodeType != XmlNodeType.Element)
                continue;
            var outline = ReadOutline();
            CheckAttributes();
            outline.Transform(SKMatrix.CreateTranslation(-left, -top));
            foreach (var kind in (string[])["fill", "stroke"])
                if (Text(kind) is not ("" or "none") and var color)
                    shapes.Add(new(outline, ReadPaint(kind, color), color == Tint));
        }
        return new PictureOfShapes(new(width, height), shapes);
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
        if (Text("transform") is { Length: > 0 } transform)
            result.Transform(ReadRotation(transform));
        return result;
    }

    static SKMatrix ReadRotation(string transform) =>
        transform.StartsWith("rotate(") && Numbers(transform["rotate".Length..]) is [var degrees, var x, var y]
            ? SKMatrix.CreateRotationDegrees(degrees, x, y)
            : throw new FormatException($"the transform \"{transform}\" can't be read, only one like \"rotate(45 48 48)\"");

    /// <summary>Throws if the shape would look different than in other programs, or couldn't be seen at all.</summary>
    void CheckAttributes()
    {
        var shape = xml.Name;
        if (Text("fill") == "" && Text("stroke") == "")
            throw new FormatException($"a <{shape}> has no fill: it needs a colour, \"{Tint}\" or \"none\"");
        while (xml.MoveToNextAttribute())
            // Drawing programs write attributes of their own with a prefix.
            if (xml.Prefix == "" && !KnownAttributes.Contains(xml.Name))
                throw new FormatException($"the {xml.Name} of a <{shape}> can't be read");
        xml.MoveToElement();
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
