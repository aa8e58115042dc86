using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Gameplay.Configs;
using UI.Components.BaseUIComponent;

namespace GameTests.UI.Components;

public sealed class ShowHideTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithData();
    readonly List<string> _calls = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ShowingAndHidingRunTheirStepsInOrder()
    {
        var element = _game.Show(new Element(_calls) { Active = false });
        element.ShowAsync(immediately: false).Forget();
        AssertCalls(element, "initialize, initialized, before show False, subscribe, shown True, now Shown");
        element.HideAsync(immediately: false).Forget();
        AssertCalls(element, "before hide True, unsubscribe, hidden False, now Hidden");
        element.ShowAsync(immediately: true).Forget();
        AssertCalls(element, "before show False, subscribe, shown True, now Shown");
    }

    [Fact]
    public void AnElementThatWasNeverShownDoesNotUnsubscribe()
    {
        var element = _game.Show(new Element(_calls) { ShowOnStart = false });
        // A new element is active, so it counts as shown until it is hidden.
        AssertCalls(element, "before hide True, hidden False, now Hidden");
    }

    [Fact]
    public void TwoSimultaneousShowsInitialiseTheElementOnce()
    {
        var preparation = new Completion();
        var element = _game.Show(new Element(_calls) { Active = false, Preparation = preparation.Task });
        element.ShowAsync(immediately: false).Forget();
        element.ShowAsync(immediately: false).Forget();
        AssertCalls(element, "initialize, now Show");
        preparation.SetResult();
        _game.Step();
        Assert.Single(_calls, "initialized");
        Assert.True(element.IsInitialized && element.IsShown);
    }

    [Theory]
    // A cancelled transition leaves the element active, in the state "Show" or "Hide". Only if an animation is already showing the
    // element, it just ends early, and the element is shown as usual.
    [InlineData(true, "during", "subscribe, shown True, now Shown")]
    [InlineData(true, "before", "now Show")]
    [InlineData(false, "during", "now Hide")]
    [InlineData(false, "before", "now Hide")]
    [InlineData(false, "without animation", "now Hide")]
    public void ATransitionCanBeCancelled(bool shows, string when, string expected)
    {
        var element = _game.Show(new Element(_calls)
        {
            With = [new CanvasGroup()],
            Animation = when == "without animation" ? null : new FadeShowHideAnimation(),
        });
        using var cancellation = new CancellationTokenSource();
        if (when != "during")
            cancellation.Cancel();
        var transition = shows ? element.ShowAsync(immediately: false, cancellation.Token) : element.HideAsync(immediately: false, cancellation.Token);
        _game.Run(0.1f);
        _calls.Clear();
        cancellation.Cancel();
        _game.Run(1);
        AssertCalls(element, expected);
        Assert.True(transition.IsCompletedSuccessfully && element.IsShown);
    }

    [Fact]
    public void AnElementDestroyedDuringItsAnimationNeverSubscribes()
    {
        var element = _game.Show(new Element(_calls) { With = [new CanvasGroup()], Animation = new FadeShowHideAnimation() });
        element.ShowAsync(immediately: false).Forget();
        _calls.Clear();
        element.Object.Destroy();
        _game.Run(1);
        Assert.Empty(_calls);
    }

    [Fact]
    public void APopupIsAnimatedEvenWhileTheGameIsPaused()
    {
        CanvasGroup window, background;
        var element = _game.Show(new UIElement
        {
            ShowOnStart = false,
            Children = [background = new CanvasGroup(), window = new CanvasGroup()],
            Animation = new DefaultShowHidePopupAnimation { Content = window.Transform, ContentCanvasGroup = window, BackgroundCanvasGroup = background },
        });
        Time.Scale = 0;
        Data.Configs.Animations = With(new PopupAnimationsSettings());
        element.ShowAsync(immediately: false).Forget();
        Assert.Equal((0, 0, 0), Pose());
        // Half of the duration.
        _game.Step(0.125f);
        Assert.Equal((0.5f, 0.5f, 0.5f), Pose());
        _game.Run(0.2f);
        Assert.Equal((1, 1, 1), Pose());

        Data.Configs.Animations = With(new PopupAnimationsSettings { ScaleOutEndValue = 0.5f, ScaleOutDuration = 1 });
        var hiding = element.HideAsync(immediately: false);
        _game.Step(0.5f);
        // The fades take only 0.25 seconds.
        Assert.Equal((0.75f, 0, 0), Pose());
        Assert.False(hiding.IsCompleted);
        _game.Run(0.6f);
        Assert.False(element.IsShown);

        (float, float, float) Pose() => (MathF.Round(window.Transform.LocalScale.X, 2), MathF.Round(window.Alpha, 2), MathF.Round(background.Alpha, 2));
        static AnimationsConfig With(PopupAnimationsSettings settings) =>
            new() { PopupAnimations = settings, RoadMapAnimation = Data.Configs.Animations.RoadMapAnimation };
    }

    [Fact]
    public void APopupWithoutACanvasGroupIsNotAnimated()
    {
        Area window;
        CanvasGroup background;
        var element = _game.Show(new UIElement
        {
            Children = [background = new CanvasGroup(), window = new Area()],
            Animation = new DefaultShowHidePopupAnimation { Content = window.Transform, BackgroundCanvasGroup = background },
        });
        Assert.True(element.HideAsync(immediately: false).IsCompleted);
        Assert.Equal((1, 1), (window.Transform.LocalScale.X, background.Alpha));
    }

    [Theory]
    // The fade takes 0.25 seconds, and the slide 0.5.
    [InlineData(true, 0.5f)]
    [InlineData(false, 0.75f)]
    public void CombinedAnimationsPlayTogetherOrInTurn(bool parallel, float seconds)
    {
        var fade = new FadeShowHideAnimation();
        var slide = new AnchorPositionShowHideAnimation { InDuration = 0.5f, InEndValue = new(0, 100), OutEndValue = new(0, -100) };
        var element = _game.Show(new UIElement
        {
            ShowOnStart = false,
            With = [new CanvasGroup()],
            Animation = new MergedShowHideAnimation { AnimationSequenceIn = [fade, slide], AnimationSequenceOut = [slide], PlayParallel = parallel },
        });
        var showing = element.ShowAsync(immediately: false);
        Assert.Equal(new(0, -100), element.Rect.AnchoredPosition);
        _game.Run(seconds - 0.05f);
        Assert.False(showing.IsCompleted);
        _game.Run(0.1f);
        Assert.True(showing.IsCompleted);
        Assert.Equal(new(0, 100), element.Rect.AnchoredPosition);
    }

    /// <param name="expected">
    /// The calls since the last check, and the state: "Show" or "Hide" during a transition, then "Shown" or "Hidden".
    /// </param>
    void AssertCalls(Element element, string expected)
    {
        Assert.Equal(expected, string.Join(", ", [.. _calls, $"now {element.NowIn}"]));
        _calls.Clear();
    }

    sealed class Element(List<string> calls) : UIElement
    {
        public Task Preparation { get; init; } = Task.CompletedTask;
        public EState NowIn => State;

        protected override Task InitializeProcessAsync(CancellationToken cancellationToken) => Note("initialize", Preparation);
        protected override void OnInitialized() => calls.Add("initialized");
        protected override Task BeforeShowAsync(CancellationToken cancellationToken) => Note($"before show {IsShown}", Task.CompletedTask);
        protected override void SubscribeToEvents() => calls.Add("subscribe");
        protected override void OnShown() => calls.Add($"shown {IsShown}");
        protected override void BeforeHide() => calls.Add($"before hide {IsShown}");
        protected override void UnsubscribeFromEvents() => calls.Add("unsubscribe");
        protected override void OnHidden() => calls.Add($"hidden {IsShown}");

        Task Note(string call, Task result)
        {
            calls.Add(call);
            return result;
        }
    }
}
