using Driver;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Kesh.Services;
using Kesh.Services.Ui;
using SkiaSharp;

namespace KeshTests.Services.Ui;

public sealed class UiServiceTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly UiService _ui;
    readonly List<string> _calls = [];

    public UiServiceTests()
    {
        PlayerPrefsCollection.Init(new DictionaryBackend());
        PelkoData.Create();
        PelkoData.Configs.Ui = new() { CanvasAssetReference = new("Canvas"), CameraAssetReference = new("Camera") };
        var catalogue = _game.App.Catalogue;
        catalogue.RegisterTemplate("Canvas", () => new Canvas());
        catalogue.RegisterTemplate("A", () => new Screen(_calls));
        catalogue.RegisterTemplate("B", () => new Screen(_calls));
        catalogue.RegisterTemplate("Moving", () => new Screen(_calls) { With = [new Animator()] });
        catalogue.RegisterTemplate("Broken", () => new Screen(_calls) { OnInit = () => throw new InvalidOperationException() });
        catalogue.RegisterTemplate("Panel", () => new Panel());
        LocalServiceContainer.Create();
        _ui = LocalServiceContainer.Register(new UiService());
        _ui.ScreenShownEvent += name => _calls.Add($"shown {name}");
        _ui.ScreenHiddenEvent += name => _calls.Add($"hidden {name}");
        _ui.TopScreenChangedEvent += name => _calls.Add($"top {name ?? "none"}");
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task ScreenEventsAreRaisedInOrder()
    {
        var a = await _ui.Show<Screen>("A");
        var b = await _ui.Show<Screen>("B");
        Assert.Same(b, await _ui.Show<Screen>("B"));
        AssertCalls("init A", "shown A", "top A", "init B", "shown B", "top B");

        // Showing an open screen again moves it to the front.
        Assert.Same(a, await _ui.Show<Screen>("A"));
        AssertCalls("top A");
        Assert.Equal([b.Object, a.Object], _ui.Canvas.Object.Children);
        _ui.Show("B");
        AssertCalls("top B");
        Assert.Equal("B", _ui.TopPanelName);

        b.Close();
        b.Close();
        Assert.Equal((false, null), (_ui.IsShown("B"), _ui.TryGet<Screen>("B")));
        _ui.Hide("A");
        AssertCalls("top A", "hidden B", "closed B", "top none", "hidden A", "closed A");
        Assert.Equal("", _ui.TopPanelName);
        Assert.Empty(_ui.Canvas.Object.Children);

        _ui.Show("A");
        _ui.Show("B");
        _calls.Clear();
        _ui.Hide("A");
        AssertCalls("hidden A", "closed A");
        Assert.Equal("B", _ui.TopPanelName);
    }

    [Fact]
    public async Task AnAnimatedScreenStartsAfterOpeningAndStaysUntilClosed()
    {
        var screen = await _ui.Show<Screen>("Moving");
        var animator = screen.Get<Animator>()!;
        AssertCalls("shown Moving", "top Moving");
        animator.Finish();
        AssertCalls("init Moving");

        screen.Close();
        AssertCalls("top none", "hidden Moving", "closed Moving");
        Assert.False(screen.IsGone());
        animator.Finish();
        Assert.True(screen.IsGone());
    }

    [Fact]
    public async Task AScreenThatShowsItselfAgainIsCreatedOnce()
    {
        Task<Screen>? second = null;
        _game.App.Catalogue.RegisterTemplate("Eager", () => new Screen(_calls) { OnInit = () => second = _ui.Show<Screen>("Eager") });
        var screen = await _ui.Show<Screen>("Eager");
        _game.Step();
        Assert.Same(screen, await second!);
        AssertCalls("init Eager", "shown Eager", "top Eager");
    }

    [Fact]
    public async Task AwaitingAScreenThatClosesAtOnceCompletes()
    {
        _game.App.Catalogue.RegisterTemplate("Short", () =>
        {
            Screen? screen = null;
            return screen = new Screen(_calls) { OnInit = () => screen!.Close() };
        });
        var isOver = false;
        // The screen closes a frame later, so that this handler is still called.
        (await _ui.Show<Screen>("Short")).OnClose += () => isOver = true;
        _game.Run(0.1f);
        Assert.Equal((true, false), (isOver, _ui.IsShown("Short")));
        Assert.Empty(_ui.Canvas.Object.Children);
    }

    [Fact]
    public async Task AFailedScreenIsRemoved()
    {
        await Assert.ThrowsAsync<InvalidOperationException>(() => _ui.Show<Screen>("Broken"));
        await Assert.ThrowsAsync<InvalidCastException>(() => _ui.Show<OtherScreen>("A"));
        Assert.Empty(_ui.Canvas.Object.Children);
        Assert.False(_ui.IsShown("Broken") || _ui.IsShown("A"));

        var screen = await _ui.Show<Screen>("A");
        await Assert.ThrowsAsync<InvalidCastException>(() => _ui.Show<OtherScreen>("A"));
        screen.OnClose += () => throw new InvalidOperationException();
        Assert.Throws<InvalidOperationException>(screen.Close);
        Assert.True(screen.IsGone());
    }

    [Fact]
    public async Task AllScreensCanBeClosedAndNewOnesOpened()
    {
        var screen = await _ui.Show<Screen>("A");
        _ui.Show("Moving");
        screen.OnClose += () => _ui.Show("B");
        _ui.HideAllScreens();
        Assert.Equal((true, false), (_ui.IsShown("A"), screen.Active));     // invisible, but still open
        _ui.DestroyAllScreens();
        Assert.Equal((false, true, "B"), (_ui.IsShown("A"), _ui.IsShown("B"), _ui.TopPanelName));
    }

    [Fact]
    public async Task PanelsAreIndependentOfScreens()
    {
        var panel = await _ui.CreateSubpanel<Panel>("Panel", _ui.Canvas.Object);
        Assert.True(panel.IsReady);
        _ui.DestroySubpanel(panel);
        Assert.False(panel.IsReady);

        using var log = new LogRecorder();
        var place = _game.App.World.Add(new SceneObject("Place"));
        var inWorld = _ui.ShowWorld<Screen>("A", place, default);
        _ui.HideWorldUiScreen();
        Assert.False(inWorld.Active);
        _ui.DeInitWorldPanel(inWorld);
        Assert.True(inWorld.IsGone());
        _ui.ShowWorld<Screen>("B", place, default);
        _ui.DestroyWorldUiScreen();
        Assert.Empty(log.Lines);
        _ui.DeInitWorldPanel(inWorld);
        _ui.DeInitWorldPanel(null);     // does nothing

        Assert.Equal(["Trying to deinit panel that was not shown"], log.Lines);
        AssertCalls("init A", "closed A", "init B", "closed B");
    }

    [Fact]
    public void APanelInTheSceneStaysInFrontOfItsPlace()
    {
        _game.App.Catalogue.RegisterTemplate("Label", () => new Screen(_calls) { Place = Place.Centre(40, 20), Children = [new Image()] });
        _game.App.World.Add(new Camera { Zoom = 10 });
        var place = _game.App.World.Add(new SceneObject("Place"));
        var panel = _ui.ShowWorld<Screen>("Label", place, new(0, 5, 0));
        // The place is half-way from the middle of the window to its upper edge. A pixel has two units of the canvas.
        Assert.Equal(SKRectI.Create(260, 235, 20, 10), FindPanel());
        place.Transform.Position = new(0, -5, 0);
        Assert.Equal(SKRectI.Create(260, 475, 20, 10), FindPanel());
        place.Active = false;
        Assert.Equal(SKRectI.Empty, FindPanel());
        // The end of a level hides all panels before it destroys the board.
        _ui.HideWorldUiScreen();
        place.Destroy();
        Assert.True(panel.IsGone());
        _ui.DestroyWorldUiScreen();

        SKRectI FindPanel()
        {
            _game.Step();
            using var picture = _game.Shot();
            return picture.Ink();
        }
    }

    void AssertCalls(params string[] expected)
    {
        Assert.Equal(expected, _calls);
        _calls.Clear();
    }

    sealed class Screen : BaseScreen
    {
        readonly List<string> _calls;

        public Screen(List<string> calls)
        {
            _calls = calls;
            OnClose += () => _calls.Add($"closed {Name}");
        }

        public Action? OnInit { get; init; }

        public override void Init()
        {
            _calls.Add($"init {Name}");
            OnInit?.Invoke();
        }
    }

    sealed class OtherScreen : BaseScreen
    {
    }

    sealed class Animator : UiComponent, IWindowAnimator
    {
        Action? _onFinished;

        public void Show(Action onFinished) => _onFinished = onFinished;
        public void Hide(Action onFinished) => _onFinished = onFinished;
        public void Finish() => _onFinished!();
    }

    sealed class Panel : UiComponent, ISubpanelController
    {
        public bool IsReady { get; private set; }

        public void Init() => IsReady = true;
        public void DeInit() => IsReady = false;
        public void SetVisible(bool visible) => Active = visible;
    }
}
