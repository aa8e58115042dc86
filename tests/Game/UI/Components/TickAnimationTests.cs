using Driver;
using Engine;
using Engine.Clips;
using Engine.Interface;
using Engine.Tasks;
using UI.Components.BaseUIComponent;

namespace GameTests.UI.Components;

public sealed class TickAnimationTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly List<string> _calls = [];

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(1, 10, true)]
    [InlineData(5, 10, true)]
    [InlineData(1, 9.5, false)]
    [InlineData(5, 7, false)]
    public void TheTickAnimationPlaysAtConfiguredSeconds(int every, double second, bool plays) =>
        Assert.Equal(plays, new BounceAnimation { PlayEverySeconds = every }.IsValidSecond(second));

    [Fact]
    public void TheCallbackRunsAtThePeak()
    {
        var image = _game.Show(new Image());
        TickAnimation[] both = [new BounceAnimation { Target = image.Transform }, new HighlightAnimation { Target = image }];
        var playing = both.Select((animation, index) => animation.AnimateAsync(() => _calls.Add($"peak {index}"))).ToList();
        // The peak is reached after 0.075 seconds.
        _game.Step(0.07f);
        Assert.Empty(_calls);
        _game.Step(0.01f);
        Assert.Equal(["peak 0", "peak 1"], _calls);
        Assert.Equal((1.15f, new(1, 0, 0)), (image.Transform.LocalScale.X, image.Color));
        _game.Step(0.08f);
        Assert.All(playing, static task => Assert.True(task.IsCompletedSuccessfully));
        Assert.Equal((1, Color.White), (image.Transform.LocalScale.X, image.Color));

        Assert.True(new HighlightAnimation().AnimateAsync(() => _calls.Add("nothing to light")).IsCompletedSuccessfully);
        Assert.Equal("nothing to light", _calls[^1]);
    }

    [Fact]
    public void ANewTickReplacesThePreviousOne()
    {
        var bounce = new BounceAnimation { Target = _game.Show(new Area()).Transform };
        var first = bounce.AnimateAsync(() => _calls.Add("first"));
        _game.Step(0.05f);
        var second = bounce.AnimateAsync(() => _calls.Add("second"));
        _game.Step();
        Assert.Equal((true, false), (first.IsCompletedSuccessfully, second.IsCompleted));
        _game.Run(1);
        Assert.True(second.IsCompletedSuccessfully);
        Assert.Equal(["second"], _calls);
        Assert.True(bounce.AnimateAsync(null, new CancellationToken(canceled: true)).IsCompletedSuccessfully);
    }

    [Fact]
    public void ARequestedBounceRestoresTheElementsSize()
    {
        Area content;
        var bounce = new BounceUIElementAnimation { Target = (content = new()).Transform, ShowHideAnimation = new FadeShowHideAnimation() };
        var element = _game.Show(new UIElement { With = [new CanvasGroup()], Animation = bounce, Children = [content] });
        bounce.BounceAsync(() => _calls.Add("peak")).Forget();
        _game.Step(0.05f);
        // This is half of the way to the peak.
        Assert.Equal(1.1f, content.Transform.LocalScale.X, 0.01f);
        // A second bounce isn't played meanwhile, and its callback runs at once. A forced one replaces the first, whose callback then
        // never runs.
        bounce.BounceAsync(() => _calls.Add("not played")).Forget();
        Assert.Equal(["not played"], _calls);
        bounce.BounceAsync(force: true).Forget();
        _game.Run(1);
        // The element is flat, so its Z scale doesn't matter.
        Assert.Equal(new(1, 1, 0), content.Transform.LocalScale);

        bounce.BounceAsync(() => _calls.Add("peak")).Forget();
        _game.Step(0.15f);
        Assert.Equal(["not played", "peak"], _calls);
        // Hiding the element ends the bounce at once, before the element has disappeared.
        element.HideAsync(immediately: false).Forget();
        _game.Step();
        Assert.Equal((new(1, 1, 0), true), (content.Transform.LocalScale, element.IsShown));
    }

    [Fact]
    public void ClipsShowKeepAndHideAnElement()
    {
        Area content = new();
        var player = new ClipPlayer
        {
            Clips =
            [
                new Clip("in", 1).Scale(content.Transform, (0, 0), (1, 1)),
                new Clip("idle", 1) { Loops = true }.Turn(content.Transform, (0, 0), (1, 360)),
                new Clip("out", 0.5f).Scale(content.Transform, (0, 1), (0.5f, 0)),
            ],
        };
        var element = _game.Show(new UIElement
        {
            ShowOnStart = false,
            Children = [content],
            With = [player],
            Animation = new EngineAnimationShowHideAnimation
            {
                Animation = player, ShowDelay = 0.5f, ShowAnimationName = "in", ShowSpeedMultiplier = 2, IdleAnimationName = "idle", HideAnimationName = "out",
            },
        });
        element.ShowAsync(immediately: false).Forget();
        // After the delay, the clip plays within half a second, at double speed.
        _game.Run(0.4f);
        Assert.Equal(0, content.Transform.LocalScale.X);
        _game.Run(0.5f);
        Assert.InRange(content.Transform.LocalScale.X, 0.5f, 0.95f);
        _game.Run(0.3f);
        Assert.Equal((1, "idle", 1), (content.Transform.LocalScale.X, player.Playing!.Name, player["in"]!.Speed));
        element.HideAsync(immediately: false).Forget();
        _game.Run(0.6f);
        Assert.False(element.IsShown);
        element.ShowAsync(immediately: true).Forget();
        Assert.Equal(1, content.Transform.LocalScale.X);
    }
}
