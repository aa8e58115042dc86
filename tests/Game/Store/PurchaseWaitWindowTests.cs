using Driver;
using Engine.Interface;
using Engine.Tasks;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Ui.Components;
using PelkoKitWrapper.StandIn;
using Services;
using UI;
using UI.Screens;

namespace GameTests.Store;

public sealed class PurchaseWaitWindowTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();
    readonly PurchaseWaitWindowController _window;

    public PurchaseWaitWindowTests() => _window = _game.Show(new PurchaseWaitWindowWithAnimations());

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(Conduct.AtOnce, null)]
    [InlineData(Conduct.Cancelled, null)]
    [InlineData(Conduct.Failing, "Purchase.Failed")]
    [InlineData(Conduct.Unavailable, "Purchase.NoConnection")]
    [InlineData(Conduct.Deferred, "Purchase.Deferred")]
    public void EachResultIsShown(Conduct conduct, string? message)
    {
        Buy(conduct);
        _game.Run(1);
        if (message != null)
        {
            using var shot = _game.Shot();
            shot.Save($"store/{conduct}");
            Assert.Contains(Say(message), TextsOf(_window));
            _game.Click(ButtonOf(_window));
            _game.Run(0.5f);
        }
        Assert.False(_window.Active);
    }

    [Fact]
    public void ImpatientClicksDoNotCloseTheMessageBeforeItCanBeRead()
    {
        // The first message shows where the button is.
        Buy(Conduct.Failing);
        _game.Run(1);
        var button = GameDriver.MiddleOf(ButtonOf(_window));
        _game.Click(button);
        _game.Run(3);
        Buy(Conduct.Failing);
        for (var click = 0; click < 5; click++)
        {
            _game.Click(button);
            _game.Run(0.15f);
        }
        Assert.Contains(Say("Purchase.Failed"), TextsOf(_window));
    }

    [Fact]
    public void APurchaseThatFailsAtOnceIsReportedWhileTheLastMessageCloses()
    {
        Buy(Conduct.Failing);
        _game.Run(1);
        _game.Click(ButtonOf(_window));
        _game.Run(0.1f);
        _window.WaitFor(Task.FromResult(PurchaseResult.Failed)).Forget();
        _game.Run(1);
        _game.Click(ButtonOf(_window));
        _game.Run(0.5f);
        Assert.False(_window.Active);
    }

    /// <summary>The platform's store takes 10 seconds, and then asks the player to confirm the payment.</summary>
    [Fact]
    public void TheResultIsShownAfterLeavingTheWaitWindow()
    {
        Buy(Conduct.Slow);
        // The window can be closed after 8 seconds.
        _game.Run(7);
        using var shot = _game.Shot();
        shot.Save("store/waiting");
        Assert.Empty(_window.Object.FindAll<Button>());
        _game.Run(2);
        _game.Click(ButtonOf(_window));
        _game.Run(0.5f);
        Assert.False(_window.Active);

        _game.Run(2);
        // This is the button that confirms the payment.
        _game.Click(_game.App.World.FindAll<Button>()[^1]);
        _game.Run(1);
        Assert.Contains(Say("Purchase.Late"), TextsOf(_game.App.World.Find<WarningScreen>()!));
    }

    void Buy(Conduct conduct)
    {
        LocalPublisher.Current.Shop.Conduct = conduct;
        var store = ServiceLocator.PurchaseService;
        _window.WaitFor(store.Buy(store.GetSellableItem("gold_handful")!)).Forget();
    }

    static Button ButtonOf(UiComponent window) => window.Object.FindAll<Button>().Single();

    static IEnumerable<string> TextsOf(UiComponent element) => element.Object.FindAll<Label>().Select(static label => label.Text);
}
