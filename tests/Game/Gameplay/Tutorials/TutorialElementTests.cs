using System.Numerics;
using Driver;
using Engine.Interface;
using Gameplay.Tutorials;
using Kesh.Services;
using Look;
using Services;
using SkiaSharp;
using UI.Components.BaseUIComponent;

namespace GameTests.Gameplay.Tutorials;

public sealed class TutorialElementTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithServices();
    readonly List<string> _calls = [];

    public TutorialElementTests()
    {
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new TutorialElementReferencesService());
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ATutorialElementIsFoundWhileItExists()
    {
        var service = ServiceLocator.TutorialElementReferences;
        var first = _game.Show(MakeButton("first"));
        var second = _game.Show(MakeButton("second"));
        second.Object.Destroy();
        service.Get("shop")!.Callback!();
        Assert.Equal(["first"], _calls);

        first.Object.Destroy();
        Assert.False(service.Has("shop"));
        Assert.Null(service.Get("shop"));
    }

    [Fact]
    public void ClickingTheCopyOfADimmedButtonClicksTheButton()
    {
        var background = new UIElement { With = [new CanvasGroup()], Animation = new FadeShowHideAnimationDefault(), Children = [new Scrim()] };
        var copy = new TutorialCopyView();
        var fake = new TutorialFakeButtonElement();
        var finger = new FingerTutorialElement();
        var provider = new ReferenceElementProvider("shop");
        var step = new ButtonClickTutorialStep { ElementProvider = provider, Finger = finger, FakeButtonElement = fake, CopyView = copy, Background = background };
        step.OnComplete += _ => _calls.Add("complete");
        _game.Show(new Area { Children = [background, copy, fake, finger], With = [provider] });
        step.StartAsync();
        _game.Run(0.5f);
        Assert.Empty(copy.Object.Children);

        var screen = _game.Show(new Area { Children = [MakeButton("shop")] });
        // The tutorial covers the screen.
        screen.Object.Root.MoveToBack();
        _game.Run(0.5f);
        var button = screen.Object.Find<SquareButton>()!;
        Assert.Equal("SquareButton(TutorialCopy)", copy.Object.Children.Single().Name);
        Assert.Equal((button.Rect.Middle, button.Rect.Size), (copy.Object.Children[0].Rect.Middle, copy.Object.Children[0].Rect.Size));

        // Clicks the copy, which covers the button. A double click must count once.
        _game.Click(button);
        _game.Click(button);
        _game.Run(0.5f);
        Assert.Equal(["shop", "complete"], _calls);
        step.StopAsync();
        Assert.Empty(copy.Object.Children);
        Assert.False(background.Active || finger.Active || fake.Active);
    }

    [Fact]
    public void ADimmedScreenIsOpenAtThePointThatTheTutorialDescribes()
    {
        var button = MakeButton("clicked");
        Label text = new();
        TutorialFade fade = new(text) { Place = Place.Fill() };
        _game.Show(new Area { Children = [new Image { Place = Place.Fill() }, button, fade, text] });
        // Right of the button, but still in the hole. A pixel has two units of the canvas.
        var beside = button.Rect.Middle + new Vector2(button.Rect.Width * 0.3f, 0);
        fade.Init("Tap here", button.Rect.Middle);
        Assert.Equal((SKColors.White, "Tap here"), (Seen(), text.Text));
        _game.Click(button);
        fade.Init("Or there", Vector2.Zero);
        Assert.NotEqual(SKColors.White, Seen());
        _game.Run(0.5f);
        _game.Click(button);
        Assert.Equal(["clicked"], _calls);

        SKColor Seen()
        {
            using var picture = _game.Shot();
            return picture.At((int)beside.X, picture.Height - (int)beside.Y);
        }
    }

    [Fact]
    public void ATutorialPointerMovesToItsTargetRepeatedly()
    {
        var image = new Image();
        var pointer = _game.Show(new TutorialMovePointer(image)
        {
            Loops = 2, StartDelay = 0.5f, MoveDuration = 1, HasAlpha = true, AlphaFrom = 0.2f, AlphaDuration = 0.5f, Children = [image],
        });
        var start = pointer.Transform.Position;
        pointer.Init(start + new Vector3(100, 40, 0));
        Assert.Equal((0, 0, 0.2f), Seen());
        // Each movement waits, fades in, moves and fades out, which takes 2.5 seconds. After 1.5, half the time of the move is over,
        // and, as it slows down, three quarters of the distance.
        foreach (var _ in Enumerable.Range(0, 2))
        {
            _game.Run(1.5f);
            Assert.Equal((75, 30, 1), Seen());
            _game.Run(1);
        }
        _game.Run(1.5f);
        Assert.Equal((100, 40, 0.2f), Seen());

        (float X, float Y, float Opacity) Seen()
        {
            var distance = pointer.Transform.Position - start;
            return (MathF.Round(distance.X / 25) * 25, MathF.Round(distance.Y / 10) * 10, MathF.Round(image.Color.A, 1));
        }
    }

    [Fact]
    public void ATutorialPointerSwingsBesideItsTarget()
    {
        var image = new Image();
        var pointer = _game.Show(new TutorialTargetPointer(image) { StartDelay = new(TimeSpan.FromSeconds(1)), LocalOffset = new(0, 30, 0), Children = [image] });
        pointer.Init();
        // After the delay of a second, the pointer reaches one side and then the other every half second.
        float[] heights = [.. new[] { 0.9f, 0.55f, 0.5f, 0.5f, 0.5f }.Select(HeightAfter)];
        Assert.Equal([0, 30, -30, 30, -30], heights);

        float HeightAfter(float seconds)
        {
            _game.Run(seconds);
            return MathF.Round(image.Transform.LocalPosition.Y / 30) * 30;
        }
    }

    SquareButton MakeButton(string name)
    {
        var button = new SquareButton("store") { Place = Place.At(300, 500, 104, 104), With = [new TutorialElementComponent("shop")] };
        button.Clicked += () => _calls.Add(name);
        return button;
    }
}
