using Engine;
using Engine.Drawing;
using Engine.Interface;
using Look;
using SkiaSharp;

namespace LevelEditor;

/// <summary>Draws the icons of the tools. Tools that put something onto the board show what it looks like there.</summary>
static class EditorPictures
{
    /// <summary>The size of an icon, in cells.</summary>
    const float FeatureRoom = 1, ArrowRoom = 1.8f;

    static readonly SKPaint Paint = new() { IsAntialias = true };

    public static Picture Of(EditorTool tool) => tool switch
    {
        EditorTool.Paint => Pictures.Icon("brush"),
        EditorTool.Erase => Pictures.Icon("eraser"),
        EditorTool.Arrow => Draw(ArrowRoom, (ArrowShapes.TailPart, null, -0.5f), (ArrowShapes.HeadPart, null, 0.5f)),
        EditorTool.Block => Draw(FeatureRoom,
            (FeatureShapes.Block, ColorOf("block.dark", 1), 0), (FeatureShapes.BlockTop, ColorOf("block.dark", 0), 0), (FeatureShapes.BlockRing, ColorOf("block.dark", 2), 0)),
        EditorTool.Blade => Draw(FeatureRoom, (FeatureShapes.BladeDark, ColorOf("blade.dark", 1), 0), (FeatureShapes.BladeLight, ColorOf("blade.dark", 0), 0)),
        EditorTool.Pipe => Draw(FeatureRoom,
            (FeatureShapes.Pipe, ColorOf("pipe.colors", 1), 0), (FeatureShapes.PipeLight, ColorOf("pipe.colors", 0), 0), (FeatureShapes.PipeFlanges, ColorOf("pipe.colors", 2), 0)),
    };

    static Color ColorOf(string token, int index) => DesignToken.At($"feature.{token}")[index];

    /// <summary>Draws an icon from shapes. Shapes without a colour take that of the surrounding text.</summary>
    static DrawnPicture Draw(float room, params (Shape Shape, Color? Color, float X)[] shapes) => new(new(room), (canvas, tint) =>
    {
        canvas.Translate(room / 2, room / 2);
        // The shapes are those of the board, with y up.
        canvas.Scale(1, -1);
        foreach (var (shape, color, x) in shapes)
        {
            Paint.Color = color?.Faded(tint.A) ?? tint;
            canvas.Save();
            canvas.Translate(x, 0);
            canvas.DrawPath(shape.Path, Paint);
            canvas.Restore();
        }
    });
}
