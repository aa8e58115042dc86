using Engine.Interface;
using Engine.Text;
using Engine.Tweens;
using Look;
using UI.Components;
using UI.Popups;

namespace UI.Screens;

/// <summary>Tells before a level what is special about it: arrows come from all sides and stop around its name.</summary>
sealed class Announcement : UiComponent
{
    const float NameSize = 158, ArrivalSeconds = 0.5f;

    /// <summary>The number belongs to the name, but in Hindi the name has marks above it.</summary>
    const float BetweenNumberAndName = 8;

    readonly Siege _siege;

    /// <param name="kind">As for <see cref="Siege"/>.</param>
    /// <param name="icon">The large sign above the name.</param>
    /// <param name="nameKey">The text of what the level is.</param>
    /// <param name="stakes">What there is to win or to beat.</param>
    public Announcement(string kind, string icon, string nameKey, params UiComponent[] stakes)
    {
        Object.Add(new PopupSound("HardLevel"));
        Add(_siege = new(kind)
        {
            TakesRays = true,
            Children =
            [
                new VerticalList
                {
                    // Within the ring.
                    Place = Place.Centre(880, 900, y: -10),
                    Align = Align.Centre,
                    Spacing = 32,
                    Children =
                    [
                        new Icon(icon, 240),
                        new VerticalList
                        {
                            Place = Place.Centre(860, 0),
                            Align = Align.Centre,
                            Spacing = BetweenNumberAndName,
                            With = [new ContentFitter()],
                            Children =
                            [
                                new Text { Place = Place.Centre(800, 60), Tone = Tone.Text2, With = [new WinScreenLevelNumberLabelComponent { Key = "PopUp.Pause.Level" }] },
                                new Headline { Key = nameKey, FontSize = NameSize, Wraps = true, Place = Place.Centre(860, 0), With = [new ContentFitter()] },
                            ],
                        },
                        new Pill { Place = Place.Centre(0, 96), Children = stakes },
                    ],
                },
            ],
        });
    }

    protected override void OnCreated() =>
        Tween.Float(0, 1, ArrivalSeconds, share => _siege.Arrived = share).Ease(Ease.OutCubic).Real().LinkTo(this);
}
