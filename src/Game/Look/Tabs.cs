using Engine;
using Engine.Interface;
using Engine.Tweens;
using SkiaSharp;

namespace Look;

/// <summary>A row of tabs, one of which is chosen. It doesn't show or hide any content itself.</summary>
public sealed class Tabs : Graphic
{
    const float Radius = 44, TextSize = 40, SlideSeconds = 0.2f;

    public static readonly float Height = DesignToken.At("component.tab.height");

    static readonly float Inset = DesignToken.At("component.tab.inset");

    readonly Text[] _texts;

    public Tabs(params Text[] texts)
    {
        _texts = texts;
        var buttons = Array.ConvertAll(texts, static text => new Button { Children = [text] });
        for (var i = 0; i < texts.Length; i++)
        {
            var (button, index) = (buttons[i], i);
            texts[i].FontSize = TextSize;
            button.Place = Place.Part(i, texts.Length);
            button.Clicked += () => Chosen = index;
        }
        Add(buttons);
        Buttons = buttons;
        ShowTexts();
    }

    /// <summary>The buttons of the tabs, from left to right.</summary>
    public IReadOnlyList<Button> Buttons { get; }

    public int Chosen
    {
        get;
        set
        {
            field = value;
            ShowTexts();
            Tween.EndAll(this);
            Tween.Float(() => Mark, position => Mark = position, value, SlideSeconds).Ease(Ease.OutCubic).Real().Target(this).LinkTo(this);
        }
    }

    /// <summary>The current position of the mark behind the chosen tab, as an index that may be between two tabs.</summary>
    float Mark { get; set => Redrawing.Set(ref field, value); }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.FillRounded(SKRect.Create(size), Radius, Theme.Well.Now);
        var room = SKRect.Inflate(SKRect.Create(size), -Inset, -Inset);
        var width = room.Width / _texts.Length;
        canvas.FillRounded(SKRect.Create(room.Left + Mark * width, room.Top, width, room.Height), Radius - Inset, Theme.Raised.Now);
    }

    void ShowTexts()
    {
        for (var i = 0; i < _texts.Length; i++)
            _texts[i].Tone = i == Chosen ? Tone.Text : Tone.Text2;
    }
}
