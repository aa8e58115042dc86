using System.Text.RegularExpressions;
using Driver;
using Engine;
using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using LavaQuestEvent;
using Tools.Content;
using Data = DataStorage.Data;

namespace GameTests;

public partial class ContentTests
{
    [Fact]
    public void TheGamesContentHasNoFaults()
    {
        using var game = new GameDriver().WithData();
        var faults = ContentCheck.Run();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void TheConfigurationsAreConsistent()
    {
        using var game = new GameDriver().WithData();
        var configs = Data.Configs;
        Assert.Distinct(configs.Boosters.Items.Select(booster => booster.UnlockLevel));
        Assert.All(configs.Boosters.Items, booster => Assert.InRange(booster.VisibleLevel, 1, booster.UnlockLevel));
        Assert.All(Enum.GetValues<EDifficultyType>(), difficulty => Assert.InRange(configs.Core.GetLevelRewardByLevelDifficulty(difficulty), 1, 1000));
        Assert.Contains(configs.Profile.AvatarIconOptionDatas, bird => bird is { Available: true, UnlockLevel: 0 });
        var last = configs.Levels.LevelsAmount;
        var lastInStage = configs.RoadMap.GetLevelStart(last) + configs.RoadMap.GetCountCountLevels(last) - 1;
        Assert.True(last == lastInStage, $"config_road_map.json: the last stage ends with level {lastInStage}, but there are {last} levels. Change the CountLevels of the last stages");
        foreach (var run in configs.LavaEventConfig.Data.Events.Values.SelectMany(lava => lava.RunConfigs))
            CheckBirds(run);

        // There must be at least one bird to jump with at every step. Only at the end may the player be alone.
        static void CheckBirds(RunConfig run)
        {
            var fewestLeft = run.BotsAmount;
            foreach (var step in run.Steps)
            {
                Assert.InRange(fewestLeft, 1, run.BotsAmount);
                Assert.InRange(step.BotsMinPass, 0, Math.Min(fewestLeft, step.BotsMaxPass));
                // BotsMinFail birds fall even if fewer than BotsMinPass are left then.
                fewestLeft = Math.Min(step.BotsMinPass, fewestLeft - step.BotsMinFail);
            }
        }
    }

    [Fact]
    public void NoLevelIntroducesTwoNewThings()
    {
        using var game = new GameDriver().WithData();
        var configs = Data.Configs;
        var news = News(configs).ToLookup(static entry => entry.Level, static entry => entry.What);
        Assert.Empty(news.Where(static level => level.Count() > 1).Select(static level => $"Level {level.Key} introduces {string.Join(" and ", level)}: move one of them"));
        Assert.All(configs.Boosters.Items, booster => Assert.True(
            configs.Tutorial.RepeatData.Any(tutorial => tutorial.Level == booster.UnlockLevel),
            $"config_tutor.json has no tutorial for level {booster.UnlockLevel}, where config_boosters.json unlocks the {booster.Type}"));

        var table = App.Current.Content.ReadText("config/README.md").Split('\n').Select(static line => line.Split('|')).Where(static cells => cells.Length > 1);
        int[] documented = [.. table.Select(static cells => int.TryParse(cells[1], out var level) ? level : 0).Where(static level => level > 0)];
        Assert.Empty(news.Select(static level => level.Key).Except(documented).Select(level => $"The table in content/config/README.md lacks level {level}: {news[level].First()}"));
        Assert.Empty(documented.Except(news.Select(static level => level.Key)).Select(static level => $"The table in content/config/README.md has level {level}, which no longer introduces anything"));

        // Two levels are reduced by one: they are compared after a win, when the player's level has already moved on.
        static IEnumerable<(int Level, string What)> News(global::DataStorage.Configs configs) =>
        [
            .. configs.Tutorial.RepeatData.Select(static tutorial => (tutorial.Level, $"{tutorial.Id} (config_tutor.json)")),
            (configs.RoadMap.HomeScreenAvailableLevel, "the home screen (config_road_map.json)"),
            (configs.RoadMap.GetCountCountLevels(1), "the first gate (config_road_map.json)"),
            (configs.Profile.UnlockLevel, "the profile (config_profile.json)"),
            (configs.ComboConfig.UnlockLevel, "the combo (config_combo.json)"),
            (configs.PiggyBank.UnlockLevel, "the piggy bank (config_piggy_bank.json)"),
            (configs.Core.WinScreenX2ButtonStartLevel - 1, "the video for a larger reward (config_core.json)"),
            (configs.Core.LoseScreenOfferStartLevel, "the offer on the lose screen (config_core.json)"),
            (configs.AdditionalReviveConfig.StartLevel, "more moves (config_additional_revive.json)"),
            (configs.RewardedConfig.Inters.StartAfterLevel - 1, "advertisements between levels (config_rewarded.json)"),
            (configs.Banner.StartLevel, "the banner (config_banner.json)"),
            .. configs.EventSchedule.Events.Select(static entry => (entry.StartLevel, $"{entry.Id} (config_event_schedule.json)")),
            (First(static level => level.Difficulty == EDifficultyType.Hard), "the first hard level (campaign.txt)"),
            (First(static level => level.Difficulty == EDifficultyType.SuperHard), "the first very hard level (campaign.txt)"),
            (First(static level => level.LoseCondition == LoseConditionType.Time), "the first level against the clock (campaign.txt)"),
            .. FeatureKinds.All.Select(static type => (FirstWith(type), $"the first {type} (campaign.txt)")),
        ];

        static int First(Predicate<LevelsConfig.LevelData> isNew) => Array.FindIndex(Data.Configs.Levels.GetAllLevelData(), isNew) + 1;

        static int FirstWith(LevelFeatureType type)
        {
            var first = First(level => FeaturesOf(level).Contains(type));
            Assert.True(first > 0, $"No level has a {type}");
            return first;
        }

        static IEnumerable<LevelFeatureType> FeaturesOf(LevelsConfig.LevelData level) =>
            LevelFile.Read(level.LevelName, App.Current.Content.ReadText($"levels/{level.LevelName}.json")).LevelFeatureData.Select(static feature => feature.FeatureType);
    }

    [Fact]
    public void AContentFaultIsReportedWithFilePathAndReason()
    {
        // Other faults that the content may have are reported by another test.
        using (new GameDriver().WithData())
            Assert.SkipWhen(ContentCheck.Run().Count > 0, $"See {nameof(TheGamesContentHasNoFaults)}");
        using var content = new EditedContent();
        content.Replace("config/config_core.json", "\"TimeCostLockedClick\"", "\"TimeCost\"");
        content.Replace("config/config_core.json", "\"Hard\"", "\"Harder\"");
        content.Set("config/config_core.json", "Reward", "\"much\"");
        content.Replace("config/config_boosters.json", "\"RemoveRiruvu\"", "\"Remove\"");
        content.Replace("config/config_boosters.json", "\"Guidelines\"", "\"Guides\"");
        content.Replace("config/config_heart.json", "}", "");
        content.Set("config/config_start.json", "StartGoldAmount", "\"-40\"");
        content.Set("config/config_road_map.json", "CountLevels", "30000");
        content.Set("config/config_levels.json", "LevelName", "\"level-3\"");
        content.Replace("config/config_assetPreload.json", "[]", """[{"Id": "first", "Tag": "pipes"}]""");
        content.Set("config/config_profile.json", "ID", "\"eagle owl\"");
        // The product is renamed in both files, so that only its picture is missing.
        content.Replace("config/config_purchases.json", "\"hints\"", "\"tips\"");
        content.Replace("config/config_StoreItemsConfig.json", "\"ProductId\": \"hints\"", "\"ProductId\": \"tips\"");
        content.Replace("config/config_StoreItemsConfig.json", "\"Popular\"", "\"Best Value\"");
        content.Replace("config/config_StoreItemsConfig.json", "\"BestValue\"", "\"bestvalue\"");       // no fault
        content.Replace("config/config_piggy_bank.json", "\"piggy_bank\"", "\"hammers\"");
        content.Set("config/config_event_schedule.json", "Duration", "\"2 days\"");
        content.Set("config/config_lava_event.json", "RunConfigsLoopStartIndex", "1");
        content.Set("config/config_lava_event.json", "AttemptRunMaxDuration", "\"0s\"");
        content.Set("config/config_lava_event.json", "Type", "\"BoosterHint\"");
        content.Set("config/config_rewarded.json", "DelaysForPayers", "\"2\"");
        content.Set("config/config_road_map.json", "RepeatDataFrom", "99");
        content.Set("config/config_level_revive.json", "GoldValue", "0");
        content.Set("config/config_purchases.json", "Id", "\"barn owl\"");
        content.Replace("config/config_purchases.json", "\"NoAds\", \"Amount\": 1", "\"NoAds\", \"Amount\": 0");       // no fault
        content.Replace("config/config_purchases.json", "\"Products\": [", "\"Products\": [{\"ProductId\": \"nothing\", \"PurchaseType\": \"Free\", \"Rewards\": []}, ");
        content.Replace("config/config_purchases.json", "[{\"RewardType\": \"Coins\", \"Amount\": 500}]", "[{\"RewardType\": \"Coins\", \"Amount\": 500}, {\"RewardType\": \"BoosterHint\", \"Amount\": 2}]");
        content.Set("config/config_StoreItemsConfig.json", "VisualId", "\"single\"");
        content.Set("shop/prices.json", "gold_pouch", "\"1,99\"");
        content.Replace("shop/advertisements.json", "MinutesBetween", "MinutesBetwixt");
        content.Replace("shop/advertisements.json", "lose_level", "lost_level");
        content.Write("levels/level-001.json", """{"XSize": 3, "YSize": 1, "Revedo": [{"Indices": [0, 1]}, {"Indices": [2, 1]}]}""");
        content.Replace("texts/en.json", "\"Booster.Hint.Name\"", "\"Booster.Hints.Name\"");
        content.Replace("texts/en.json", "Badge.Hint.night-owl", "Badge.Hint.nightowl");
        content.Replace("config/config_profile.json", "\"UnlockLevel\": 200, \"UnlockStreak\": 0", "\"UnlockLevel\": 0, \"UnlockStreak\": 0, \"UnlockEventID\": \"lava_quest\"");
        content.Delete("config/config_combo.json");
        content.Write("texts/xx.json", "{}");
        content.Write("groups.json", """{"blocks": "https://example.org"}""");
        content.Write("texts/de.json", """
            {
              "Win.Continue": "Weiter"
              "Win.Home": "Start"
            }
            """);

        using var game = new GameDriver(change: content.ApplyTo).WithData();
        var faults = ContentCheck.Run().Select(fault => fault.ToString()).ToList();
        Assert.Equal("""
            config/config_boosters.json, line 5: Boosters[2].Remove: there is no such member
            config/config_boosters.json, line 5: Boosters[2]: "RemoveRiruvu" is missing
            config/config_boosters.json, line 6: Boosters[3]: Could not convert 'Guides' to BoosterType.
            config/config_core.json, line 4: LevelRewardData[0].Reward: Could not convert string to integer: much.
            config/config_core.json, line 5: LevelRewardData[1].DifficultyType: Error converting value "Harder" to type 'Gameplay.Configs.EDifficultyType'.
            config/config_core.json, line 11: TimeCost: there is no such member
            config/config_core.json, line 1: "TimeCostLockedClick" is missing
            config/config_levels.json: Levels[0].LevelName: there is no level "level-3"
            config/config_start.json, line 2: StartGoldAmount: -40 is not at least 0
            config/config_heart.json: Unexpected end of content while loading JObject. Path 'RechargeHeartTimeMinutes', line 9, position 0.
            config/config_profile.json: AvatarIconOptionDatas[0].ID: there is no avatar "eagle owl"
            config/config_profile.json: BadgeOptionDatas[3].ID: there is no text "new_Profile.Badge.Hint.night-owl"
            config/config_profile.json: BadgeOptionDatas[4].ID: the text "new_Profile.Badge.Hint.bright-star" has a number, but the badge has neither a level nor a streak
            config/config_assetPreload.json: Levels[0].AssetGroup: there is no group "pipes"
            config/config_road_map.json, line 6: RoadMapStageData[0].CountLevels: 30000 is not from 0 to 200
            config/config_purchases.json: Products[#].Rewards[#].Id: there is no bird "barn owl"
            config/config_StoreItemsConfig.json: StoreItems[4].VisualSettings.Badges: there is no store badge "Best Value"
            config/config_level_revive.json, line 6: ExtraSteps.GoldValue: 0 is not at least 1
            config/config_event_schedule.json, line 11: Events[0].Duration: "2 days" isn't a time like "1d 2h 30m"
            config/config_combo.json: the file is missing or empty
            config/config_piggy_bank.json: ProductID: there is no product with the reward PiggyBank "hammers"
            EventScheduleConfig: Event lava_quest Lava has no duration
            LavaEventConfig: lava_quest has no run 1, with which its loop should start
            LavaEventConfig: lava_quest has no AttemptRunMaxDuration, so each run is lost as soon as it starts
            LavaEventConfig: lava_quest has a run with another prize than coins, which are all that it can give
            RewardedConfig: "2" isn't a list of delays like "2,5;1,1", which means 2 for five levels, and then 1
            RoadMapConfig: No stage repeats after the last one, as RepeatDataFrom is 99
            PurchasesConfig: Product nothing has no rewards
            StoreItemsConfig: Item daily_gift has the visual single with a price, but its product is Free
            StoreItemsConfig: Item gold_handful has several rewards, but its visual single shows only one
            StoreItemsConfig: Item hints has no picture
            VisualItemConfig: ItemVisualData[0].Name: there is no text "Booster.Hint.Name"
            groups.json: blocks: nobody gets this group, as config_assetPreload.json doesn't name it
            texts/xx.json: the game doesn't know this language: add it to Languages.cs
            texts/de.json: After parsing a value an unexpected character was encountered: ". Path '['Win.Continue']', line 3, position 2.
            shop/prices.json, line #: hints: there is no product "hints" for sale
            shop/prices.json, line #: gold_pouch: "1,99" isn't a price like 4.99
            shop/prices.json: "tips" has no price, so it isn't for sale
            shop/advertisements.json, line 3: MinutesBetwixt: there is no such member
            shop/advertisements.json, line 1: "MinutesBetween" is missing
            shop/advertisements.json: NeverAt: there is no placement "ad_interstitial_lost_level"
            levels/level-001.json: arrow 1 lies on (1, 0), where another one is
            """, PlacesOfProducts.Replace(string.Join('\n', faults), "#"), ignoreLineEndingDifferences: true);

        // The check that runs during the game covers everything except levels.
        using var errors = new LogRecorder(LogLevel.Error);
        game.Run(10);
        Assert.Equal(faults[..^1], errors.Lines);
    }

    /// <summary>The numbers that change whenever a product is added.</summary>
    [GeneratedRegex(@"(?<=(Products|Rewards)\[|prices\.json, line )\d+")]
    static partial Regex PlacesOfProducts { get; }
}
