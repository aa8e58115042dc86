using Driver;
using Engine;
using Engine.Interface;
using Gameplay.Tutorials;
using Kesh.Services;
using Look;
using Services;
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
    public void AnElementIsFoundAsLongAsItIsThere()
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
    public void AButtonOnADimmedScreenIsPressedOnItsCopy()
    {
        var background = new UIElement { With = [new CanvasGroup()], Animation = new FadeShowHideAnimationDefault(), Children = [new Scrim()] };
        var (copy, fake, finger) = (new TutorialCopyView(), new TutorialFakeButtonElement(), new FingerTutorialElement());
        var provider = new ReferenceElementProvider("shop");
        var step = new ButtonClickTutorialStep { ElementProvider = provider, Finger = finger, FakeButtonElement = fake, CopyView = copy, Background = background };
        step.OnComplete += _ => _calls.Add("complete");
        _game.Show(new Area { Children = [background, copy, fake, finger], With = [provider] });
        step.StartAsync();
        _game.Run(0.5f);
        Assert.Empty(copy.Object.Children);

        var screen = _game.Show(new Area { Children = [MakeButton("shop")] });
        screen.Object.Root.MoveToBack();
        _game.Run(0.5f);
        var button = screen.Object.Find<SquareButton>()!;
        Assert.Equal("SquareButton(TutorialCopy)", copy.Object.Children.Single().Name);
        Assert.Equal((button.Rect.Middle, button.Rect.Size), (copy.Object.Children[0].Rect.Middle, copy.Object.Children[0].Rect.Size));

        _game.Click(button);
        _game.Click(button);
        _game.Run(0.5f);
        Assert.Equal(["shop", "complete"], _calls);
        step.StopAsync();
        Assert.Empty(copy.Object.Children);
        Assert.False(background.Active || finger.Active || fake.Active);
    }

    SquareButton MakeButton(string name)
    {
        var button = new SquareButton("store") { Place = Place.At(300, 500, 104, 104), With = [new TutorialElementComponent("shop")] };
        button.Clicked += () => _calls.Add(name);
        return button;
    }
}
