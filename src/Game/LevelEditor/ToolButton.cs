using Engine;
using Engine.Interface;
using Engine.Text;
using Look;
using SkiaSharp;

namespace LevelEditor;

/// <summary>A button that selects a tool. It is golden while the tool is selected.</summary>
public sealed class ToolButton : Button
{
    const float Radius = 34, PictureSize = 76, PictureTop = 28, NameHeight = 44, NameBottom = 16;

    public ToolButton(string name, Picture picture)
    {
        Object.Add(new Face(this));
        Add(new Icon { Picture = picture, Place = Place.Top(PictureTop, PictureSize, PictureSize) },
            new Caption(name) { Place = Place.BottomBar(NameHeight, NameBottom), Tone = Tone.Text, Align = Align.Centre });
    }

    public bool IsChosen { get; set => Redrawing.Set(ref field, value); }

    sealed class Face(ToolButton button) : Graphic, ISurfaced
    {
        public Surface Surface => button.IsChosen ? ButtonColors.Of(ColorStyleType.Normal).Surface : Surface.Raised;

        protected override void Draw(SKCanvas canvas, SKSize size) => canvas.FillRounded(SKRect.Create(size), Radius, Surface.Color.Now);
    }
}
