using Engine.Interface;
using Engine.Text;
using Look;
using UI.Components;

namespace LavaQuestEventUI;

partial class LavaEventInfoScreen
{
    const float RowHeight = 220, IconSize = 120, FromSide = 70, TextSize = 50;

    readonly Body _playersCountLabel = NewRule(), _levelsLabel = NewRule(), _rewardLabel = NewRule();
    readonly Button _closeButton;

    public LavaEventInfoScreen()
    {
        Object.Add(new LavaScreenFade());
        Add(new LavaRiver
        {
            TakesRays = true,
            Children =
            [
                new LavaHeader { Line = [new Text { Key = "Lava.Rules", Tone = Tone.Text2 }] },
                new Card
                {
                    Place = Place.Centre(920, 3 * RowHeight + 60, y: -30),
                    Children = [Row(0, "feather", _playersCountLabel), Row(1, "moves", _levelsLabel), Row(2, "coin", _rewardLabel)],
                },
                _closeButton = new PillButton { Key = "Lava.GotIt", Place = Place.Bottom(66, 720, 164), TakesEscape = true, TakesEnter = true, With = [new BannerRoom(44)] },
            ],
        });
    }

    static Area Row(int index, string icon, Body rule) => new()
    {
        Place = Place.TopBar(RowHeight, 30 + index * RowHeight, sides: FromSide),
        With = [new ReadingOrder()],
        Children = [new Icon(icon) { Place = Place.Left(0, IconSize, IconSize) }, rule],
    };

    static Body NewRule() => new() { Align = Align.Left, FontSize = TextSize, Place = Place.Fill(left: IconSize + 50) };
}
