using System.Numerics;
using Engine.Assets;
using Engine.Clips;
using Engine.Interface;
using Engine.Tweens;
using Look;

namespace PelkoCombo;

partial class ComboView
{
    public static readonly Vector2 Size = new(318, 108);

    const float Corner = 38, CountSize = 74, LongCountSize = 56, TimesSize = 50, TitleSize = 46, BarHeight = 20, BarbsScale = 0.7f;

    const float AppearSeconds = 0.25f, HitSeconds = 0.12f, FadeSeconds = 0.2f, HurrySeconds = 0.5f;

    readonly UiComponent _scaledTarget;
    readonly Text _counter = new Number { FontSize = CountSize };
    readonly Gauge _progress = new() { Place = Place.At(174, 70, 122, BarHeight), FillAmount = 1 };

    /// <summary>The strokes, like the barbs of a feather, that fly up from the count and from the title.</summary>
    readonly FlyingBarbs _counterEffect = FlyingBarbs.Upwards(BarbsScale), _titleEffect = FlyingBarbs.Upwards(BarbsScale);

    /// <param name="isFirst">Whether this is the first stage, which slides in from the left. Later stages replace the one before
    /// with a jolt.</param>
    ComboView(ColorStyleType style, string titleKey, bool isFirst)
    {
        var group = Object.Add(new CanvasGroup());
        Place = Place.Centre(Size);
        Row count;
        Text title;
        Add(_scaledTarget = new Card
        {
            Style = style,
            Radius = Corner,
            Children =
            [
                count = new Row { Place = Place.At(16, 0, 148, Size.Y), Spacing = 4, Children = [new Text("×") { FontSize = TimesSize }, _counter] },
                title = new Heading { Key = titleKey, FontSize = TitleSize, Place = Place.At(168, 7, 134, 56) },
                _progress,
                new Area { Place = Place.At(90, 20, 0, 0), Children = [_counterEffect] },
                new Area { Place = Place.At(235, 20, 0, 0), Children = [_titleEffect] },
            ],
        });
        // These move often while everything around them rests, so only their own area is drawn again.
        foreach (var moving in (ReadOnlySpan<UiComponent>)[_scaledTarget, count, title])
            moving.Rect.IsRedrawnAlone = true;
        var hurry = new Clip("BeforeHide", HurrySeconds).Scale(title.Transform, (0, 1), (HurrySeconds / 4, 0.92f), (HurrySeconds / 2, 1), (3 * HurrySeconds / 4, 0.92f), (HurrySeconds, 1));
        // Layer 0 shows and hides the view. Meanwhile, layer 1 animates each hit, and the hurry before the time runs out.
        _animator = new(Object.Add(new StateMachine
        {
            States =
            [
                new State("Coming", (isFirst ? SlideIn(group) : Jump(group)).Call(AppearSeconds, PlayTitleEffect)).On(AnimatorWrapper.HIDE, "Going"),
                new State("Going", new Clip("Go", FadeSeconds).Alpha(group, (0, 1), (FadeSeconds, 0))),
                new State("Waiting") { Layer = 1 }.On(AnimatorWrapper.SHOW, "Hit"),
                new State("Hit", new Clip("Hit", HitSeconds)
                    .Scale(count.Transform, (0, 1), (HitSeconds / 2, 1.15f), (HitSeconds, 1))
                    .Call(0, PlayCounterEffect)) { Layer = 1 }.On(AnimatorWrapper.SHOW, "Hit").On(AnimatorWrapper.BEFORE_HIDE, "Hurrying"),
                new State("Hurrying", hurry) { Layer = 1 }.On(AnimatorWrapper.SHOW, "Hit"),
            ],
        }), hurry.Seconds);
    }

    Clip SlideIn(CanvasGroup group) => new Clip("SlideIn", AppearSeconds)
        .Alpha(group, (0, 0), (AppearSeconds, 1, Ease.OutCubic))
        .Place(_scaledTarget.Transform, (0, new(-Size.X, 0, 0)), (AppearSeconds, Vector3.Zero, Ease.OutCubic));

    Clip Jump(CanvasGroup group) => new Clip("Jump", AppearSeconds)
        .Alpha(group, (0, 1))
        .Turn(_scaledTarget.Transform, (0, 0), (AppearSeconds / 3, -4), (AppearSeconds, 0, Ease.OutBack));

    [Template("Combo/GoldComboView.prefab")]
    static ComboView MakeGold() => new(ColorStyleType.Normal, "Combo.Nice", isFirst: true);

    [Template("Combo/CoralComboView.prefab")]
    static ComboView MakeCoral() => new(ColorStyleType.Hard, "Combo.Swift", isFirst: false);

    [Template("Combo/VioletComboView.prefab")]
    static ComboView MakeViolet() => new(ColorStyleType.SuperHard, "Combo.Wild", isFirst: false);
}
