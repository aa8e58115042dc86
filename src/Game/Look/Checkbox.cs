using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A box with a check when it is on, for places without room for a <see cref="Switch"/>.</summary>
public sealed class Checkbox : Toggle
{
    public const float Size = 72;

    const float Radius = 22, EdgeWidth = 5, CheckSize = 44;

    readonly Icon _check = new("check", CheckSize);

    public Checkbox()
    {
        Object.Add(new Box(this));
        Add(_check);
        ShowCheck();
        StateChanged += ShowCheck;
    }

    void ShowCheck() => _check.Active = IsOn;

    sealed class Box(Checkbox owner) : Graphic, ISurfaced
    {
        public Surface Surface => owner.IsOn ? Colors.Surface : Surface.Well;

        ButtonColors Colors => owner.Interactable ? ButtonColors.Of(ColorStyleType.Green) : ButtonColors.Unusable;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            var room = SKRect.Create(size);
            canvas.FillRounded(room, Radius, Surface.Color.Now);
            if (!owner.IsOn)
                canvas.DrawRing(SKRect.Inflate(room, -EdgeWidth, -EdgeWidth), Radius - EdgeWidth, EdgeWidth, Theme.Line.Now);
        }
    }
}
