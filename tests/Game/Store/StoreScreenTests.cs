using Driver;
using Engine.Interface;
using Infrastructure.Purchase;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Modules;
using Look;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;
using Services;
using SkiaSharp;
using UI;
using UI.Components;
using UI.Store;
using UI.Store.Rewards;
using UI.Store.Ui;
using Data = DataStorage.Data;

namespace GameTests.Store;

public sealed class StoreScreenTests : IDisposable
{
    readonly EditedContent _content = new();
    GameDriver? _started;

    static StoreScreenController Store => ServiceLocator.UI.TryGet<StoreScreenController>(ScreenNames.StoreScreen)!;

    /// <summary>The game, started on first use, so that tests can change its content before.</summary>
    GameDriver Game => _started ??= new GameDriver(1080, 1920, change: _content.ApplyTo).WithScreens();

    public void Dispose()
    {
        _started?.Dispose();
        _content.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AOneTimeProductDisappearsAfterItsPurchase(bool isDark)
    {
        Open(level: 30, isDark);
        Save("whole");
        var (gold, top) = (Data.Meta.GoldAmount.Value, TopOf("no_ads"));
        Buy("gift");
        Assert.Equal(gold + Data.Configs.Purchase.AmountIn("daily_gift"), Data.Meta.GoldAmount.Value);
        TimeSpan toNextGift = Data.Configs.StoreItemsConfig.AllSellableItems.Single(static item => item.ProductId == "daily_gift").LimitedAvailabilitySettings.CooldownTime;
        Assert.Contains($"{(int)toNextGift.TotalHours - 1}h 59m", TextsOf(Store.Cards["gift"]));

        Buy("kit");
        Game.Run(0.6f);
        Save("bought");
        // The kit was 452 units high, with a gap of 32 units. The cards below close the gap, but never come closer than that.
        var end = top + 452 + 32;
        for (var frame = 0; frame < 180; frame++)
        {
            Game.Step();
            Assert.InRange(TopOf("no_ads"), top, end + 0.1f);
        }
        Assert.False(Store.Cards["kit"].Active);
        Assert.Equal(end, TopOf("no_ads"), 0.1f);

        Buy("no_ads");
        Game.Run(3);
        Store.Object.FindAll<ScrollView>().Single().Position = 0;      // the lower end
        Game.Run(1);
        Buy("infinite_moves");
        Assert.Contains(TimeLeftText.ToClock(TimeSpan.FromSeconds(Data.Configs.Purchase.AmountIn("infinite_moves", RewardType.InfiniteMovesBoosterPack))), TextsOf(Store.Cards["infinite_moves"]));
        Save("end");
        Assert.DoesNotContain(Store.Blocks, static block => block.BlockId == "no_ads" && block.Active);

        void Save(string name)
        {
            using var shot = Game.Shot();
            shot.Save($"store/{name} {(isDark ? "dark" : "light")}");
        }
    }

    [Theory]
    [InlineData(1080)]
    [InlineData(3000)]
    public void ACardComesBackInItsFullSize(int width)
    {
        Open(level: 30);
        Game.Resize(width, 1920);
        Game.Run(1);
        var button = Store.Cards["no_ads"].Object.FindAll<PillButton>().Single().Rect;
        var scale = button.WorldScale.X;
        Buy("no_ads");
        Game.Run(3);
        Assert.False(button.Object.IsActiveInTree);
        PelkoKit.disablePremium();
        Buy("gift"); // updates the store
        Game.Run(3);
        Assert.True(button.Object.IsActiveInTree);
        Assert.Equal(scale, button.WorldScale.X, 0.01f);
    }

    [Theory]
    [InlineData("kit")]
    [InlineData("no_ads")]
    public void APressOnACardThatDisappearsAfterItsPurchaseHasNoEffect(string placement)
    {
        Open(level: 30);
        Buy(placement);
        Game.Run(0.2f);
        Buy(placement);
        Game.Run(1);
        Assert.DoesNotContain(Say("Purchase.Failed"), TextsOf(Store));
    }

    /// <param name="bought">The placements of the items that the player buys first. Their cards disappear.</param>
    [Theory]
    // At level 12, the store has fewer cards, so they are larger.
    [InlineData(12, 1.4f)]
    [InlineData(30, 1.09f)]
    [InlineData(30, 1.09f, "no_ads")]
    [InlineData(30, 1.26f, "kit")]
    [InlineData(30, 1.26f, "kit", "no_ads")]
    public void AWideWindowShowsAllCardsInColumnsThatEndTogether(int level, float scale, params string[] bought)
    {
        Open(level);
        Game.Resize(1280, 800);
        foreach (var placement in bought)
        {
            Buy(placement);
            Game.Run(3);
        }
        Game.Run(0.1f);
        var cards = Store.Cards.Values.Where(static card => card.Object.IsActiveInTree).Select(static card => Around(card.Rect)).ToArray();
        Assert.All(cards, static card => Assert.True(card.Top >= 0 && card.Bottom <= 800, $"{card} is out of sight"));
        Assert.All(cards, card => Assert.Single(cards, card.IntersectsWith));
        Assert.Equal(scale, Store.Cards["gift"].Rect.WorldScale.X / Canvas.PixelsPerUnit, 0.01f);
        // With y up, Top is the lower edge.
        var ends = cards.GroupBy(static card => card.MidX < 640).Select(static side => side.Min(static card => card.Top)).ToArray();
        Assert.Equal(ends[0], ends[1], 0.1f);
        // There may be another row of cards below the columns.
        Assert.Contains(cards, card => MathF.Abs(card.Top - Around(Store.Cards["infinite_moves"].Rect).Top) < 0.1f && card.MidX > 640);
    }

    [Fact]
    public void TheHeaderFitsIntoAWindowThatBecomesNarrowAfterAPurchase()
    {
        Open(level: 30);
        Game.Resize(1920, 1080);
        Buy("no_ads");
        Game.RunUntil(static () => !Store.Cards["no_ads"].Object.IsActiveInTree);
        Game.Run(0.05f); // the header is moving to its new width
        Game.Resize(540, 960);
        Game.Run(1);
        Assert.True(Around(Store.Object.Find<SquareButton>()!.Rect).Left > 0);
    }

    /// <param name="old">The part of the configuration that is replaced with an invalid one.</param>
    /// <param name="lostCard">The placement whose card is hidden; null if all of them are shown.</param>
    [Theory]
    [InlineData("StoreConfig", "\"ItemId\": \"gold_pouch\"", "\"ItemId\": \"gold_pooch\"", "coins_2")]
    [InlineData("StoreConfig", "\"coins_2\", \"VisualBlockId\": \"coins\"", "\"coins_2\", \"VisualBlockId\": \"coin\"", "coins_2")]
    [InlineData("StoreConfig", "\"PlacementId\": \"coins_3\"", "\"PlacementId\": \"coins_2\"", "coins_3")]
    [InlineData("StoreItemsConfig", "\"ProductId\": \"gold_pouch\"", "\"ProductId\": \"gold_pooch\"", "coins_2")]
    [InlineData("StoreItemsConfig", "\"VisualId\": \"starter\"", "\"VisualId\": \"started\"", null)]
    [InlineData("StoreItemsConfig", "\"!purchased\"", "\"!purchased &\"", null)]
    [InlineData("purchases", "\"gold_pouch\", \"PurchaseType\": \"Consumable\", \"Rewards\"", "\"gold_pouch\", \"PurchaseType\": \"Consumable\", \"Reward\"", "coins_2")]
    public void AConfigurationErrorHidesAtMostOneCard(string config, string old, string with, string? lostCard)
    {
        _content.Replace($"config/config_{config}.json", old, with);
        Open(level: 30);
        var shown = Store.Cards.Where(static card => card.Value.Active).Select(static card => card.Key).ToArray();
        Assert.Equal(Data.Configs.StoreConfig.ConfigData.Placements.Length - (lostCard == null ? 0 : 1), shown.Length);
        Assert.DoesNotContain(lostCard ?? "", shown);
        Buy("coins_1");
        Assert.Equal(Data.Configs.Purchase.AmountIn("gold_handful"), Data.Meta.GoldAmount.Value);
    }

    [Fact]
    public void BoostersAppearInTheMiddleEvenIfOthersAreStillShown()
    {
        Game.Resize(1080, 3000);
        Open(level: 30);
        foreach (var placement in (string[])["boosters_1", "boosters_2"])
        {
            Buy(placement);
            Assert.Equal(540, Store.Object.FindAll<RewardBoosterView>()[^1].Rect.Middle.X, 0.1f);
        }
    }

    [Fact]
    public void GoldIsReportedWithItsSource()
    {
        Open(level: 30);
        LocalPublisher.Current.Advertisements.Conduct = Conduct.AtOnce;
        var income = new List<string?>();
        LocalPublisher.Current.Events.Written += line =>
        {
            var report = JObject.Parse(line);
            if ((string?)report["event"] == "soft_income")
                income.Add((string?)report["place"]);
        };
        foreach (var placement in (string[])["gift", "videos", "coins_1"])
            Buy(placement);
        Assert.Equal(["shop_free", "shop_reward", "purchase"], income);
    }

    [Fact]
    public void TheButtonOfAnUnavailableVideoIsDisabled()
    {
        Open(level: 30);
        LocalPublisher.Current.Advertisements.Conduct = Conduct.Unavailable;
        Game.Run(1.1f);
        using var shot = Game.Shot();
        shot.Save("store/no video");
        Assert.False(ButtonOf("videos").Interactable);
        LocalPublisher.Current.Advertisements.Conduct = Conduct.AtOnce;
        Game.Run(1.1f);
        Assert.True(ButtonOf("videos").Interactable);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatCannotBeBoughtAgainYetHasADisabledButton(bool isTimedOffer)
    {
        if (isTimedOffer)
            _content.Replace("config/config_StoreItemsConfig.json", "\"IsTimedOffer\": false, \"AccessTime\": \"0s\"", "\"IsTimedOffer\": true, \"AccessTime\": \"5h\"");
        _content.Replace("config/config_StoreItemsConfig.json", "\"HasCooldown\": false, \"CooldownTime\": \"0s\"", "\"HasCooldown\": true, \"CooldownTime\": \"1h\"");
        Open(level: 30);
        Buy("coins_1");
        Assert.Equal((false, true), (ButtonOf("coins_1").Interactable, ButtonOf("coins_2").Interactable));
        Game.Clock.Now += TimeSpan.FromHours(1);
        Game.Run(1.1f);
        Assert.True(ButtonOf("coins_1").Interactable);

        // The dot on the store's button is only for the gift.
        Buy("gift");
        Assert.Null(Game.Show(new StoreButton()).Object.Find<AlertDot>());
    }

    /// <summary>Otherwise the dot would never go out.</summary>
    [Theory]
    [InlineData("\"ItemId\": \"daily_gift\"", "\"ItemId\": \"Daily_Gift\"", true)]
    [InlineData("\"ItemId\": \"daily_gift\"", "\"ItemId\": \"gold_pouch\"", false)]
    [InlineData("{\"VisualBlockId\": \"gift\"}", "{\"VisualBlockId\": \"gift\", \"ShowCondition\": \"level(50)\"}", false)]
    public void TheStoresButtonHasADotOnlyForAGiftInTheStore(string old, string with, bool hasDot)
    {
        _content.Replace("config/config_StoreConfig.json", old, with);
        Open(level: 30);
        Game.Run(1.1f);
        Assert.Equal(hasDot, Game.Show(new StoreButton()).Object.Find<AlertDot>() != null);
    }

    [Fact]
    public void ATimedOfferInItsCooldownShowsNoTimeLeft()
    {
        Open(level: 30);
        Store.Cards["kit"].ShowState(new(StoreCardsState.Cooldown, TimeSpan.FromHours(1), AdsLeft: 0));
        Assert.Null(Store.Cards["kit"].Object.Find<TimePill>());
    }

    [Theory]
    [InlineData("starter", "30m")]
    // The unit has a line of its own.
    [InlineData("pack", "30")]
    public void ARewardThatEndsShowsForHowLongItLasts(string look, string time)
    {
        _content.Replace("config/config_StoreItemsConfig.json", "\"starter\"", $"\"{look}\"");
        _content.Replace("config/config_purchases.json", "\"BoosterHammer\", \"Amount\": 3", "\"InfinityHearts\", \"Amount\": 30");
        _content.Replace("config/config_purchases.json", "\"BoosterMagnet\", \"Amount\": 3", "\"InfiniteMovesBoosterPack\", \"Amount\": 1800");
        Open(level: 30);
        Assert.Equal(2, TextsOf(Store.Cards["kit"]).Count(text => text == time));
    }

    [Fact]
    public void EachRewardOfAKitHasItsOwnPicture()
    {
        _content.Replace("config/config_purchases.json", "\"BoosterHammer\", \"Amount\": 3", "\"NoAds\", \"Amount\": 1");
        _content.Replace("config/config_purchases.json", "\"BoosterMagnet\", \"Amount\": 3", "\"ProfileFrame\", \"Id\": \"laurel\"");
        Open(level: 30);
        var kit = Store.Cards["kit"];
        Assert.Distinct(kit.Object.FindAll<BoosterItemPanel>().Select(static reward => reward.Object.FindAll<Image>().Single().Picture));
        Assert.DoesNotContain("1", TextsOf(kit));
    }

    [Fact]
    public void WithoutPricesAClickAsksTheStoreAgain()
    {
        Open(level: 30, shop: Conduct.Unavailable);
        Assert.NotNull(ButtonOf("coins_1").Object.Find<WaitingDots>());
        Buy("coins_1");
        Game.Run(1);
        Assert.Contains(Game.App.World.FindAll<Label>(), static label => label.Text == Say("Purchase.NoConnection"));
        Game.Click(Say("Purchase.Close"));
        Game.Run(1);

        LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
        Buy("coins_1");
        Assert.Equal(Data.Configs.Purchase.AmountIn("gold_handful"), Data.Meta.GoldAmount.Value);
        Game.Run(1);
        Assert.Null(ButtonOf("coins_1").Object.Find<WaitingDots>());
        Assert.Contains(ServiceLocator.PurchaseService.GetLocalisedPrice("gold_pouch"), TextsOf(Store.Cards["coins_2"]));
    }

    [Fact]
    public void BeginnersSeeNoProductsForLockedFeatures()
    {
        Open(level: 12);
        var seen = Store.Blocks.Where(static block => block.Active).Select(static block => block.BlockId).ToArray();
        Assert.NotEmpty(seen);
        // The boosters are unlocked only at level 13.
        Assert.DoesNotContain(seen, static block => block is "kit" or "boosters");
    }

    /// <summary>Players would pay for something that they can't use. The kit has hints, hammers and magnets.</summary>
    [Theory]
    [InlineData("""{"Type": "Hammer", "IsActive": true}, {"Type": "Magnet", "IsActive": true}""", "boosters_1 kit", true)]
    [InlineData("", "boosters_1 boosters_2 boosters_3 kit", false)]
    public void ProductsWithBoostersThatAreSwitchedOffAreNotForSale(string boosters, string missing, bool hasHeading)
    {
        Game.Resize(1080, 3000);
        Data.Configs.Boosters.InitWithRemote($$"""{"Boosters": [{{boosters}}], "InfiniteMovesData": {"Enable": true} }""");
        Open(level: 30);
        using var shot = Game.Shot();
        shot.Save($"store/without {missing}");
        Assert.Equal(missing, string.Join(' ', Store.Cards.Where(static card => !card.Value.Object.IsActiveInTree).Select(static card => card.Key).Order()));
        Assert.Equal(hasHeading, TextsOf(Store).Contains(Say("Store.Boosters")));
    }

    void Open(int level, bool isDark = true, Conduct shop = Conduct.AtOnce)
    {
        _ = Game;
        Theme.Set(isDark);
        LocalPublisher.Current.Shop.Conduct = shop;
        Data.Meta.CurrentLevel.Value = level;
        ServiceLocator.UI.Show(ScreenNames.StoreScreen);
        Game.Run(2);
    }

    void Buy(string placement)
    {
        Game.Click(ButtonOf(placement));
        Game.Run(0.2f);
    }

    static Button ButtonOf(string placement) => Store.Cards[placement].Object.FindAll<Button>().Single();

    /// <summary>Returns the bounds in window pixels, with y up.</summary>
    static SKRect Around(RectTransform rect)
    {
        var (middle, half) = (rect.Middle, rect.Size * rect.WorldScale.X / 2);
        return new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
    }

    static float TopOf(string blockId) => Store.Blocks.Single(block => block.BlockId == blockId).Rect.AnchoredPosition.Y;

    static IEnumerable<string> TextsOf(UiComponent part) => part.Object.FindAll<Label>().Select(static label => label.Text);
}
