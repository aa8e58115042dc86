using DataStorage;
using Driver;
using Engine;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;
using Services;

namespace GameTests.Store;

/// <summary>
/// Checks that each paid purchase is given exactly once, whenever the game ends in between. Each test repeats a purchase and lets
/// the disk fail one step later each time, until the purchase completes before that.
/// </summary>
public sealed class PaidPurchaseTests
{
    readonly BrittleFolder _disk = new();

    [Theory]
    [InlineData(Conduct.AtOnce)]
    [InlineData(Conduct.CutShort)]
    [InlineData(Conduct.Deferred)]
    [InlineData(Conduct.AfterFail)]
    public void APurchaseIsGivenOnceWhereverAWriteIsInterrupted(Conduct conduct)
    {
        var (payments, steps) = (0, 0);
        for (var isComplete = false; !isComplete; steps++)
        {
            using (var game = Start())
            {
                LocalPublisher.Current.Shop.Conduct = conduct;
                _disk.StepsLeft = steps;
                ServiceLocator.PurchaseService.PurchaseProduct("gold_handful", null);
                // Late payments are reported after 10 seconds.
                game.Run(15);
                isComplete = _disk.StepsLeft > 0;
            }
            _disk.StepsLeft = int.MaxValue;

            using var next = Start();
            next.Run(1);
            // The payments and the gold add up from round to round, as the disk is kept.
            payments = LocalPublisher.Current.Shop.Payments;
            Assert.Equal(payments * Data.Configs.Purchase.AmountIn("gold_handful"), Data.Meta.GoldAmount.Value);
        }
        // The disk must have failed at many steps after the payment.
        Assert.InRange(payments, 10, steps);
    }

    [Fact]
    public void PaymentsWithoutATransactionIdAreGivenOnceWhereverAWriteIsInterrupted()
    {
        var isComplete = false;
        for (var steps = 0; !isComplete; steps++)
        {
            _disk.Files.Clear();
            using (NewGame())
                App.Current.OpenStore(LocalShop.StoreName).SetString("Unconfirmed", """
                    [{"Id": "gold_handful", "Payload": "1"}, {"Id": "gold_handful", "TransactionId": "", "Payload": "2"}, {"Id": "no_ads", "TransactionId": "", "Payload": "1"}]
                    """);
            using (var game = Start())
            {
                _disk.StepsLeft = steps;
                game.Run(1);
                isComplete = _disk.StepsLeft > 0;
            }
            _disk.StepsLeft = int.MaxValue;

            using var next = Start();
            next.Run(1);
            Assert.Equal((steps, 2 * Data.Configs.Purchase.AmountIn("gold_handful"), true), (steps, Data.Meta.GoldAmount.Value, ServiceLocator.PelkoKit.IsPremium()));
        }
    }

    /// <summary>The game ends without saving soon after it has confirmed each payment.</summary>
    [Fact]
    public void PaymentsWithTheSameReceiptAndNoTransactionIdAreAllGiven()
    {
        for (var payments = 1; payments <= 2; payments++)
        {
            _disk.StepsLeft = int.MaxValue;
            using (NewGame())
                App.Current.OpenStore(LocalShop.StoreName).SetString("Unconfirmed", """[{"Id": "gold_handful", "Payload": "1"}]""");
            using var game = Start();
            game.Run(0.3f);
            Assert.Equal(payments * Data.Configs.Purchase.AmountIn("gold_handful"), Data.Meta.GoldAmount.Value);
            _disk.StepsLeft = 0;
        }
    }

    /// <summary>The removal of advertisements is stored in another file than the rest of the progress.</summary>
    [Fact]
    public void TheRemovalOfAdvertisementsSurvivesInterruptedWrites()
    {
        var payments = 0;
        var isComplete = false;
        for (var steps = 0; !isComplete; steps++)
        {
            // Advertisements can be removed only once, so each round has a new player.
            _disk.Files.Clear();
            using (var game = Start())
            {
                LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
                _disk.StepsLeft = steps;
                ServiceLocator.PurchaseService.PurchaseProduct("no_ads", null);
                game.Run(2);
                isComplete = _disk.StepsLeft > 0;
            }
            _disk.StepsLeft = int.MaxValue;

            using var next = Start();
            next.Run(1);
            Assert.Equal(LocalPublisher.Current.Shop.Payments == 1, ServiceLocator.PelkoKit.IsPremium());
            payments += LocalPublisher.Current.Shop.Payments;
        }
        // The disk must have failed at many steps after the payment.
        Assert.InRange(payments, 10, int.MaxValue);
    }

    /// <summary>The player makes room on the disk and continues.</summary>
    [Fact]
    public void APurchaseIsConfirmedWithoutARestartWhereverAWriteFails()
    {
        var isComplete = false;
        for (var steps = 0; !isComplete; steps++)
        {
            using var game = Start();
            LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
            _disk.StepsLeft = steps;
            for (var purchases = 0; purchases < 2; purchases++)
            {
                ServiceLocator.PurchaseService.PurchaseProduct("gold_handful", null);
                game.Run(1);
            }
            isComplete = _disk.StepsLeft > 0;
            _disk.StepsLeft = int.MaxValue;

            // This takes half a minute, or longer if the machine is busy: the game learns from another thread that a write has failed.
            int? unconfirmed = null;
            for (var seconds = 0; unconfirmed != 0 && seconds < 200; seconds++)
            {
                PelkoKit.GetNonConfirmedProducts((purchases, _) => unconfirmed = purchases.Length);
                game.Run(1);
            }
            Assert.Equal((steps, 0), (steps, unconfirmed));
        }
    }

    [Theory]
    [InlineData("no_ads", true)]
    [InlineData("gold_handful", false)]
    public void LosingTheShopsRecordsDoesNotChangeWhoSeesAdvertisements(string product, bool removesAdvertisements)
    {
        using (var game = Start())
        {
            LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
            ServiceLocator.PurchaseService.PurchaseProduct(product, null);
            game.Run(2);
        }
        foreach (var file in _disk.Files.Keys.Where(static name => name.StartsWith(LocalShop.StoreName)).ToArray())
            _disk.Files[file] = [];
        using var next = Start();
        Assert.Equal(removesAdvertisements, ServiceLocator.PelkoKit.IsPremium());
    }

    GameDriver Start() => NewGame().WithScreens();

    GameDriver NewGame() => new(change: platform => platform with { OpenSaveFolder = _ => _disk });
}
