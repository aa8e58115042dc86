using Engine;
using Engine.Interface;
using Gameplay.Configs;
using Look;
using SkiaSharp;

namespace LevelEditor;

/// <summary>A button that selects a region by its colour, to paint cells with it.</summary>
sealed class RegionButton : Button
{
    const float Gap = 6, RingWidth = 6;

    public RegionButton(int region) => Object.Add(new Disc(this, region));

    public bool IsChosen { get; set => Redrawing.Set(ref field, value); }

    sealed class Disc(RegionButton button, int region) : Graphic
    {
        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            var radius = size.Width / 2 - Gap - RingWidth;
            canvas.FillCircle(size.Width / 2, size.Height / 2, radius, ColorsConfig.Instance.GetColorByIndex(region, Theme.IsDark));
            if (button.IsChosen)
                canvas.DrawRing(SKRect.Inflate(SKRect.Create(size), -RingWidth, -RingWidth), size.Width / 2 - RingWidth, RingWidth, Theme.Accent.Now);
        }
    }
}
