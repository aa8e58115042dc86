using Engine;
using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Look;

/// <summary>The first thing that is seen: the game's name over the lake.</summary>
[Template("Scenes/Loading")]
sealed class TitleScene : Component
{
    const float Seconds = 1.2f;

    readonly ArrowGauge _progress = new() { Place = Place.Centre(712, 64, y: 36), FillAmount = 0 };

    public TitleScene() => Object.Add(new Canvas
    {
        Children = [new Lake(), new Headline("Fletch") { Place = Place.Centre(1000, 300, y: -190), FontSize = 220 }, _progress],
    }.Object);

    protected override void OnStarted() => GoOn().Forget();

    async Task GoOn()
    {
        await Tween.Float(0, 1, Seconds, share => _progress.FillAmount = share).Ease(Ease.InOutSine).Real().LinkTo(this);
        if (this.IsGone())
            return;
        await App.Current.LoadScene("Scenes/Board");
    }
}
