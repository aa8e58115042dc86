using DataStorage;
using Driver;
using Engine.Interface;
using Engine.Sound;
using Engine.Tasks;
using UI.Components;

namespace GameTests.UI.Components;

public sealed class TimerTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();
    readonly Label _text = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheLastSecondsOfATimerAreAnimated()
    {
        var timer = _game.Show(new SimpleTimerElement(_text)
        {
            TextAnimations = new()
            {
                AnimationProfiles =
                [
                    new WarningHighlightTimerAnimationProfile("Clock", new() { Target = _text.Transform, PlayEverySeconds = 2 }, new() { Target = _text }),
                    new BouncingTimerAnimationProfile(new() { Target = _text.Transform }) { MaxSecondsToBegan = 60 },
                ],
            },
        });

        // In the last minute, the text bounces at each second.
        AssertShown(61, bounces: false, isRed: false, ticks: false);
        AssertShown(11, bounces: true, isRed: false, ticks: false);
        // In the last 10 seconds, it turns red at each second and bounces at every other one, while a sound plays.
        AssertShown(10, bounces: true, isRed: true, ticks: true);
        AssertShown(9, bounces: false, isRed: true, ticks: true);
        // Between two seconds, nothing is animated. This also stops the sound, which doesn't start again.
        AssertShown(8.5, bounces: false, isRed: false, ticks: false);
        AssertShown(0, bounces: true, isRed: true, ticks: false);

        // The timer must not change its text after its element was destroyed.
        timer.SetTimerValue(TimeSpan.FromSeconds(4));
        timer.Object.Destroy();
        _game.Run(0.2f);
        Assert.Equal("0", _text.Text);

        void AssertShown(double seconds, bool bounces, bool isRed, bool ticks)
        {
            var textBefore = _text.Text;
            timer.SetTimerValue(TimeSpan.FromSeconds(seconds));
            // A bouncing text changes only at the peak.
            Assert.Equal(bounces ? textBefore : $"{seconds}", _text.Text);
            // Just before the peak.
            _game.Run(0.07f);
            Assert.Equal((bounces, isRed, ticks), (_text.Transform.LocalScale.X > 1.05f, _text.Color.G < 0.5f,
                _game.App.World.FindAll<SoundSource>().Exists(source => source.IsPlaying)));
            _game.Run(0.2f);
            Assert.Equal(($"{seconds}", 1), (_text.Text, _text.Transform.LocalScale.X));
        }
    }

    [Theory]
    [InlineData(125, "125", "02:05")]
    // The second format leaves out the hours.
    [InlineData(3723, "3723", "02:03")]
    [InlineData(0, "0", "00:00")]
    // The level's timer ignores negative times, and keeps the one before.
    [InlineData(-3, "0", "07:07")]
    public void EachTimerHasItsOwnFormat(int seconds, string inSeconds, string inMinutes)
    {
        var timeLeft = Data.Gameplay.Core.TimeLeft;
        timeLeft.Value = new(hours: 0, minutes: 7, seconds: 7);
        var timer = _game.Show(new SimpleTimerElement(new()));
        var levelTimer = _game.Show(new LevelTimerElement(_text));
        Assert.Equal("07:07", _text.Text);
        timer.SetTimerValue(TimeSpan.FromSeconds(seconds));
        timeLeft.Value = TimeSpan.FromSeconds(seconds);
        Assert.Equal((inSeconds, inMinutes), (timer.Object.Find<Label>()!.Text, _text.Text));

        levelTimer.HideAsync(immediately: true).Forget();
        timeLeft.Value = TimeSpan.FromSeconds(1);
        Assert.Equal(inMinutes, _text.Text);
    }

    [Fact]
    public void ATimersTextChangesAtThePeakOfItsAnimation()
    {
        var element = _game.Show(new ChangeableTextElement(_text)
        {
            TextAnimations = new() { BaseAnimationProfile = new BouncingTimerAnimationProfile(new() { Target = _text.Transform }) },
        });
        element.SetValue("old");
        element.SetStringValue("new");
        Assert.Equal("old", _text.Text);
        _game.Run(0.1f);
        Assert.Equal("new", _text.Text);
        element.SetValue(null);
        Assert.Equal("", _text.Text);
    }
}
