using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The button that starts a level. It shows the action in a small line, the level below it in a large one, and chevrons at both
/// ends, like the barbs of a feather.
/// </summary>
public class PlayButton : PillButton
{
    const float ActionSize = 36, SignSize = 40, ActionY = 26, LevelY = 62, LevelFromSides = 74;

    const int BarbCount = 3;
    const float BarbLength = 16, BarbDistance = 20, BarbWidth = 8;
    const float BarbsFromEnd = 30, BarbsLength = (BarbCount - 1) * BarbDistance + BarbLength, BarbsOpacity = 0.2f;

    static readonly SKPath Barbs = Pen.MakeBarbs(BarbCount, BarbLength, halfHeight: 19, BarbDistance);

    public PlayButton(string action, string level) : base(content: new Area())
    {
        TakesEnter = true;
        ActionText = new Text(action) { FontSize = ActionSize };
        Level = new Title(level) { Place = Place.TopBar(90, LevelY, sides: LevelFromSides) };
        AddContent(new Row { Place = Place.TopBar(46, ActionY), Children = [Clock, Again, ActionText] }, Level);
    }

    public Text ActionText { get; }
    public Text Level { get; }

    /// <summary>The clock before the action; active for a level with a time limit.</summary>
    public UiComponent Clock { get; } = new Icon("clock", SignSize) { Active = false };

    /// <summary>The icon before the action; active for an unpaid replay with stars to win.</summary>
    public UiComponent Again { get; } = new Icon("restart", SignSize) { Active = false };

    private protected override void DrawFace(SKCanvas canvas, SKRect whole, SKRect face)
    {
        base.DrawFace(canvas, whole, face);
        canvas.Translate(face.Left + BarbsFromEnd, face.MidY);
        canvas.DrawLine(Barbs, BarbWidth, Surface.Text.Now.Faded(BarbsOpacity));
        canvas.Translate(face.Width - 2 * BarbsFromEnd - BarbsLength, 0);
        canvas.DrawLine(Barbs, BarbWidth, Surface.Text.Now.Faded(BarbsOpacity));
    }
}
