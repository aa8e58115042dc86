using DataStorage;
using Driver;
using Kesh.Services;
using Services;
using Services.Profile;

namespace GameTests.Services.Profile;

public sealed class ProfileServiceTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithServices();

    public ProfileServiceTests()
    {
        Data.Configs.Profile.InitWithRemote("""
            {
              "Enabled": true, "UnlockLevel": 5,
              "AvatarIconOptionDatas": [
                {"ID": "robin"}, {"ID": "jay", "UnlockLevel": 10}, {"ID": "owl", "UnlockLevel": 10, "UnlockEventID": "lava"},
                {"ID": "heron", "UnlockInOffer": true}, {"ID": "dodo", "Available": false}
              ],
              "AvatarFrameOptionDatas": [{"ID": "oak", "UnlockLevel": 2}],
              "BadgesIconOptionData": [{"ID": "streak", "UnlockStreak": 3}, {"ID": "veteran", "UnlockLevel": 10}, {"ID": "secret"}]
            }
            """);
        Data.Meta.Profile.SelectedIconID.Value = "jay";
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new ProfileDisplayService());
        LocalServiceContainer.Register(new ProfileAvatarUnlockService());
        LocalServiceContainer.Register(new LocalizationService());
    }

    static ProfileMeta Profile => Data.Meta.Profile;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ThePlayerSeesWhichItemsAreLockedAndWhy()
    {
        Assert.Equal("robin: None, *jay: Level 10, owl: Event lava, heron: Offer", Birds());
        Profile.SelectedIconID.Value = "robin";
        ServiceLocator.ProfileAvatarUnlock.UnlockAvatarIcon("heron");
        Assert.Equal("*robin: None, jay: Level 10, owl: Event lava, heron: None new", Birds());
    }

    [Fact]
    public void TheServiceOfTheNextSceneReadsTheStoredProfile()
    {
        ServiceLocator.ProfileAvatarUnlock.UnlockAvatarIcon("heron");
        Profile.SelectedIconID.Value = "dodo";
        LocalServiceContainer.Register(new ProfileDisplayService());
        // No bird in the list is selected, as the dodo isn't available.
        Assert.Equal("robin: None, jay: Level 10, owl: Event lava, heron: None new", Birds());
    }

    [Fact]
    public void LevelsAndWinsUnlockProfileItems()
    {
        var unlocking = ServiceLocator.ProfileAvatarUnlock;
        Data.Meta.CurrentLevel.Value = 5;
        Data.Meta.ProfileStatistics.BestWinStreak.Value = 3;
        unlocking.UnlockLevelAvatars();
        // The dodo is unlocked too. That it isn't available only hides it from the list of birds.
        Assert.Equal("robin,dodo | oak | streak", Text(Profile.UnlockedIcons.Value, Profile.UnlockedFrames.Value, Profile.UnlockedBadges.Value));
        // Players begin with their first birds and frames, so these aren't marked as new. Badges always are.
        Assert.Equal(" |  | streak", Text(Profile.NewIcons.Value, Profile.NewFrames.Value, Profile.NewBadges.Value));

        Data.Meta.CurrentLevel.Value = 10;
        unlocking.UnlockLevelAvatars();
        unlocking.UnlockLevelAvatars();
        Assert.Equal("jay |  | streak,veteran", Text(Profile.NewIcons.Value, Profile.NewFrames.Value, Profile.NewBadges.Value));
        Assert.Equal("robin: None, *jay: None new, owl: Event lava, heron: Offer", Birds());
        Assert.Throws<ArgumentException>(() => unlocking.UnlockBadge("streaks"));

        static string Text(params List<string>[] lists) => string.Join(" | ", lists.Select(list => string.Join(',', list)));
    }

    [Fact]
    public void TheRemovalOfAdvertisementsUnlocksItsBird()
    {
        Data.Configs.Purchase.InitWithRemote("""
            {"Products": [{"ProductId": "no_ads", "Rewards": [{"RewardType": "NoAds"}, {"RewardType": "ProfileAvatar", "Id": "heron"}]}]}
            """);
        ServiceLocator.ProfileAvatarUnlock.UnlockNoAdsAvatars();
        Assert.Empty(Profile.UnlockedIcons.Value);
        ServiceLocator.PelkoKit.EnablePremium();
        ServiceLocator.ProfileAvatarUnlock.UnlockNoAdsAvatars();
        Assert.Equal(["heron"], Profile.UnlockedIcons.Value);
    }

    [Theory]
    [InlineData("Anna_99", "")]
    [InlineData(" Ａｎｎａ−９＿９　", "")]     // as Japanese and Chinese input methods write it
    [InlineData("An", "Profile.Wrong.Namelength")]
    [InlineData("", "Profile.Wrong.Namelength")]
    [InlineData("Annabellatrix", "Profile.Wrong.Namelength")]
    [InlineData("Аня", "Profile.Wrong.NameLang")]
    [InlineData("A Аня", "Profile.Wrong.NameSymbols")]      // the space is the first fault
    [InlineData("a.", "Profile.Wrong.NameSymbols")]
    [InlineData("٣٤٥", "")]     // digits of every script are allowed
    [InlineData("xB1tcHx", "Profile.Wrong.Namebad")]
    [InlineData("Sh1t100", "Profile.Wrong.Namebad")]
    [InlineData("Yamashita", "")]
    public void ANameIsShortPlainAndDecent(string name, string fault)
    {
        Assert.Equal(fault.Length == 0, ProfileNameLogic.ValidateName(ProfileNameLogic.Clean(name), out var message));
        Assert.Equal(fault.Length == 0 ? "" : ServiceLocator.Localization.GetLocalizedString(fault), message);
        // A text that doesn't exist would be returned as its key.
        Assert.True(fault.Length == 0 || message.Length > 0 && message != fault);
    }

    static string Birds() => string.Join(", ", ServiceLocator.ProfileDisplay.AvatarIconDisplayDatas.Select(static bird =>
    {
        string[] words = [$"{(bird.IsSelected ? "*" : "")}{bird.ID}:", $"{bird.LockType}", bird.LockType == AvatarLockType.None ? "" : bird.LockParam, bird.IsNew ? "new" : ""];
        return string.Join(' ', words.Where(static word => word.Length > 0));
    }));
}
