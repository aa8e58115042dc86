using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Engine.Saving;
using PelkoKitWrapper.StandIn;
using Services;
using Start;
using UI;
using UI.Store.Ui;

namespace KillSaves;

/// <summary>
/// Runs the whole game without a window, and buys the same product in the store again and again until the process is killed.
/// </summary>
static class Buyer
{
    public const int GoldInPack = 500;

    /// <summary>The keys of the product and of its card in the store.</summary>
    const string Pack = "gold_handful", Card = "coins_1";

    /// <summary>The time after which the animations of the store have ended.</summary>
    const float SettlingSeconds = 2;

    /// <summary>
    /// Prints the gold bought and the number of payments after the start, and then a line for each completed purchase.
    /// </summary>
    /// <param name="lastMoment">
    /// The moment during the first purchase at which the process kills itself, unless the purchase is complete before.
    /// </param>
    public static void Play(string folder, int lastMoment)
    {
        var life = new Life();
        using var game = new GameDriver(saveFolder: folder, change: platform => platform with
        {
            Clock = TimeProvider.System,
            OpenSaveFolder = path => new MortalFolder(new SaveFolder(path), life),
        }).Begun();
        Log.Lowest = LogLevel.Error;
        if (!game.RunUntil(() => ServiceLocator.IsReady && ServiceLocator.PurchaseService.GetLocalisedPrice(Pack).Length > 0))
            throw new TimeoutException("The store doesn't open");
        ServiceLocator.UI.Show(ScreenNames.StoreScreen);
        game.Run(SettlingSeconds);
        Console.WriteLine($"{Data.Meta.GoldAmount.Value - Data.Configs.Start.StartGoldAmount} {LocalPublisher.Current.Shop.Payments}");

        LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
        life.MomentsLeft = lastMoment;
        var price = ServiceLocator.UI.TryGet<StoreScreenController>(ScreenNames.StoreScreen)!.Cards[Card].Object.Find<Button>()!;
        while (true)
        {
            var gold = Data.Meta.GoldAmount.Value;
            game.Click(price);
            // A purchase is complete when the gold has arrived and is saved.
            while (Data.Meta.GoldAmount.Value == gold || !game.App.Store.Saved.IsCompleted)
            {
                // The process can also be killed between two writes: before and after each frame.
                life.Pass();
                game.Step();
                life.Pass();
                Thread.Sleep(TimeSpan.FromSeconds(GameDriver.FrameSeconds));
            }
            Console.WriteLine("thanks");
            game.Run(SettlingSeconds);
        }
    }
}
