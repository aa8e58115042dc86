using Driver;
using Engine;
using Infrastructure.Purchase;
using Kesh.Store.Purchases;
using Data = DataStorage.Data;

namespace GameTests.Store;

/// <summary>Compares the prices of all products with each other and with the game's prices in coins.</summary>
public sealed class WorthTests
{
    const string Remedy = "change its price in shop/prices.json, or what it contains in config_purchases.json";

    [Fact]
    public void NoPackIsWorthLessThanItsPriceInCoins()
    {
        using var game = new GameDriver().WithServices();
        var products = Data.Configs.Purchase.Purchases.Products.Where(static product => product.PurchaseType != PurchaseType.Free).ToArray();
        var prices = Json.Read<Dictionary<string, float>>(game.App.Content.ReadText("shop/prices.json"))!;
        Assert.Empty(products.Select(static product => product.ProductId).Except(prices.Keys));
        var coinPacks = products.Where(static product => product.Rewards is [{ RewardType: nameof(RewardType.Coins) }]).OrderBy(product => prices[product.ProductId]).ToArray();
        var rates = Array.ConvertAll(coinPacks, pack => (Id: pack.ProductId, Price: prices[pack.ProductId], CoinsForOne: WorthOf(pack) / prices[pack.ProductId]));

        var tooGenerous = rates.Zip(rates.Skip(1)).Where(static pair => pair.First.CoinsForOne > pair.Second.CoinsForOne);
        Assert.Empty(tooGenerous.Select(static pair => $"{pair.First.Id} gives more coins for the money than the next larger pack: {Remedy}"));
        Assert.All(products.Except(coinPacks), product =>
        {
            // The removal of advertisements has no price in coins, so its price in money is subtracted.
            var price = prices[product.ProductId] - (product.Rewards.Any(IsNoAds) ? prices["no_ads"] : 0);
            if (price <= 0 || WorthOf(product) is not (> 0 and var worth))
                return;
            // A cent more makes up for rounding errors. The rate is 0 if all packs cost more than the product.
            var bestRate = rates.LastOrDefault(pack => pack.Price <= price + 0.01f).CoinsForOne;
            Assert.True(worth >= price * bestRate, $"{product.ProductId} is worth {worth} coins, and packs of coins give {price * bestRate:0} for its price: {Remedy}");
        });
    }

    static bool IsNoAds(ProductRewardData reward) => reward.RewardType == nameof(RewardType.NoAds);

    /// <summary>
    /// Returns the value of a product's rewards in coins. Hearts count as 0, and so does what can't be bought with coins.
    /// </summary>
    static float WorthOf(ProductData product) => RewardPackParser.Parse(product.ProductId, product.Rewards).Rewards.Sum(static reward => reward.Type switch
    {
        RewardType.Coins => reward.Amount,
        RewardType.LevelValue => Data.Configs.LevelReviveConfig.PriceOfMoves(reward.Amount),
        RewardType.PiggyBank => Data.Configs.PiggyBank.CurrentInterval.Min,
        RewardType.BoosterHint or RewardType.BoosterGuidelines or RewardType.BoosterHammer or RewardType.BoosterMagnet =>
            reward.Amount * Data.Configs.Boosters.GetBoosterConfig(reward.Type.ToBoosterType()!.Value).Cost,
        RewardType.Hearts or RewardType.InfinityHearts or RewardType.InfinityMoves or RewardType.InfiniteMovesBoosterPack => 0,
        RewardType.NoAds or RewardType.ProfileAvatar or RewardType.ProfileFrame or RewardType.ProfileBadge => 0,
    });
}
