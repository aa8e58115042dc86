using Engine.Interface;
using Engine.Text;
using Engine.Tweens;
using Look;
using UI.Components;
using UI.Popups;

namespace UI.Screens;

/// <summary>Announces a special level. Arrows fly in from all sides and stop around its name.</summary>
sealed class Announcement : UiComponent
{
    const float NameSize = 158, ArrivalSeconds = 0.5f;

    /// <summary>
    /// The space between the level's number and its name. It is small because they belong together, but has room for the marks
    /// above Hindi letters.
    /// </summary>
    const float BetweenNumberAndName = 8;

    readonly Siege _siege;

    /// <param name="kind">The kind of level, as for <see cref="Siege"/>.</param>
    /// <param name="icon">The large icon above the name.</param>
    /// <param name="nameKey">The key of the name for this kind of level.</param>
    /// <param name="stakes">The elements that show the reward or the limit of the level.</param>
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
                    // The list fits into the ring of arrows.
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
                        new Pill { Place = Place.Centre(Pill.FittingWidth, 96), Children = stakes },
                    ],
                },
            ],
        });
    }

    protected override void OnCreated() =>
        Tween.Float(0, 1, ArrivalSeconds, share => _siege.Arrived = share).Ease(Ease.OutCubic).Real().LinkTo(this);
}
