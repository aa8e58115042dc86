using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>The way into a level: what happens in a small line, the level in a large one, and barbs at both ends.</summary>
public sealed class PlayButton : PillButton
{
    const float ActionSize = 36, ClockSize = 40, ActionY = 26, LevelY = 62, BarbsFromEnd = 34, BarbsOpacity = 0.2f;

    public PlayButton(string action, string level) : base(new Area())
    {
        Action = new Text(action) { FontSize = ActionSize };
        Level = new Title(level) { Place = Place.TopBar(90, LevelY, sides: 90) };
        AddContent(new Row { Place = Place.TopBar(46, ActionY), Children = [Clock, Action] }, Level);
    }

    public Label Action { get; }
    public Label Level { get; }

    /// <summary>For a level that is played against the time.</summary>
    public UiComponent Clock { get; } = new Icon("clock", ClockSize) { Active = false };

    private protected override void DrawFace(SKCanvas canvas, SKRect whole, SKRect face)
    {
        base.DrawFace(canvas, whole, face);
        var ink = Surface.Text.Now.Faded(BarbsOpacity);
        canvas.DrawBarbs(face.Left + BarbsFromEnd, face.MidY, ink);
        canvas.DrawBarbs(face.Right - BarbsFromEnd - Pen.BarbsLength, face.MidY, ink);
    }
}
