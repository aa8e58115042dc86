using DataStorage;
using Driver;
using Engine.Interface;
using Engine.Windowing;
using Kesh.Services.Ui;
using Look;
using Services;
using UI;
using UI.Components;
using UI.Controllers.Profile;

namespace GameTests.UI;

/// <summary>Tests the profile of a player at level 47 with several birds and badges to choose from.</summary>
public sealed class ProfilePopupTests : IDisposable
{
    const int Level = 47;

    readonly GameDriver _game = new GameDriver().WithScreens();

    public ProfilePopupTests()
    {
        Profile.UnlockedIcons.Value = ["kingfisher", "robin"];
        Data.Meta.CurrentLevel.Value = Level;
        ServiceLocator.ProfileAvatarUnlock.UnlockLevelAvatars();
        Profile.Name.Value = "Wren";
        Profile.SelectedIconID.Value = "kingfisher";
        Profile.SelectedBadgesID.Value = ["first-flight", "early-bird", ""];
        Data.Meta.ProfileStatistics.RiruvuEscaped.Value = 3482;
    }

    static ProfileMeta Profile => Data.Meta.Profile;

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task AnInvalidNameIsRefusedWithTheReason()
    {
        var popup = await Show<ProfilePopupController>(ScreenNames.ProfilePopup);
        var field = popup.Object.Find<NameField>()!;
        // Japanese and Chinese input methods write such wide letters.
        Write("  Ａｎｎａ＿９９\n");
        Press(Key.Enter);
        Assert.Equal(("Anna_99", "Anna_99", ""), (Profile.Name.Value, field.Text, field.Reason));

        // The first click only ends the typing and shows why the name is refused. It doesn't close the popup yet.
        Write("Anna 99");
        _game.Click(popup.Object.Find<CloseButton>()!);
        Assert.Equal(("Anna_99", "Anna_99", Say("Profile.Wrong.NameSymbols")), (Profile.Name.Value, field.Text, field.Reason));
        Assert.True(ServiceLocator.UI.IsShown(ScreenNames.ProfilePopup));
        // A reason is shown for 2 seconds. The end of the first one's time must not hide the second one.
        _game.Run(1.5f);
        Write("An");
        Press(Key.Enter);
        _game.Run(1.5f);
        Assert.Equal(Say("Profile.Wrong.Namelength"), field.Reason);
        _game.Run(0.6f);
        Assert.Equal("", field.Reason);

        Write("Anna_99_and_her_owls");
        Assert.Equal("Anna_99_and_", field.Text);
        Press(Key.Escape);
        Assert.Equal(("Anna_99", ""), (Profile.Name.Value, field.Reason));
        _game.Click(popup.Object.Find<CloseButton>()!);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.ProfilePopup));

        void Write(string text)
        {
            _game.Click(field);
            Press(Key.SelectAll);
            _game.App.Input.Add(new(InputKind.Key, Text: text, Key: Key.Paste));
            _game.Step();
        }

        void Press(Key key) => _game.Press(key);
    }

    [Fact]
    public async Task AFingerThatEndsARefusedNameDoesNotCloseThePopup()
    {
        var popup = await Show<ProfilePopupController>(ScreenNames.ProfilePopup);
        var field = popup.Object.Find<NameField>()!;
        _game.Click(field);
        field.Text = "Anna 99";
        var cross = GameDriver.MiddleOf(popup.Object.Find<CloseButton>()!);
        _game.App.Input.Touch(new(0, TouchPhase.Began, cross, default));
        _game.Run(GameDriver.ClickSeconds);
        _game.App.Input.Touch(new(0, TouchPhase.Ended, cross, default));
        _game.Step();
        Assert.Equal(Say("Profile.Wrong.NameSymbols"), field.Reason);
        Assert.True(ServiceLocator.UI.IsShown(ScreenNames.ProfilePopup));
    }

    [Fact]
    public async Task AClickSelectsAFrameAndExplainsALockedBird()
    {
        Assert.Contains("owl", Profile.NewIcons.Value);
        var picker = await Show<ProfileAvatarPopupController>(ScreenNames.ProfileAvatarPopup);
        // The ring around the check of the chosen bird looks cut out, so it needs the popup's colour.
        Assert.Equal(Surface.Panel, Surface.BelowElementWith(picker.Object.Find<ChoiceMark>()!.Check));
        // The birds are on the first page, which marks them as seen. The frames are on the second one.
        Assert.Equal((0, true), (Profile.NewIcons.Value.Count, Profile.NewFrames.Value.Count > 0));
        var birds = Array.FindAll(Data.Configs.Profile.AvatarIconOptionDatas, static bird => bird.Available);
        var locked = Array.FindIndex(birds, static bird => bird.UnlockLevel > Level);
        _game.Click(picker.Object.FindAll<AvatarSelectionItem>()[locked]);
        _game.Step();
        Assert.Equal(Say("Profile.Hint.Level", birds[locked].UnlockLevel), picker.Object.Find<TooltipText>()!.Object.Find<Label>()!.Text);

        _game.Click(picker.Object.Find<Tabs>()!.Buttons[1]);
        _game.Run(1);
        Assert.Empty(Profile.NewFrames.Value);
        _game.Click(picker.Object.FindAll<AvatarSelectionItem>()[2]);
        Assert.Equal(("kingfisher", "ripple"), (Profile.SelectedIconID.Value, Profile.SelectedFrameID.Value));
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.ProfileAvatarPopup));
    }

    [Fact]
    public async Task WithoutFramesAndBadgesNothingOfThemIsShown()
    {
        Data.Configs.Profile.Change("""{"FramesEnabled": false, "BadgesEnabled": false}""");
        // From the time before they were switched off.
        Profile.SelectedFrameID.Value = "ripple";
        Assert.True(Profile.NewFrames.Value.Count > 0 && Profile.NewBadges.Value.Count > 0);
        var picker = await Show<ProfileAvatarPopupController>(ScreenNames.ProfileAvatarPopup);
        Assert.False(picker.Object.Find<Tabs>(inactiveToo: true)!.Active);

        // The dot would never go out.
        var panel = _game.Show(new ProfilePanel());
        panel.Init();
        var portrait = panel.Object.Find<Portrait>()!;
        Assert.Equal((false, null), (portrait.Alert.Active, portrait.Frame.Picture));
    }

    [Fact]
    public async Task ABadgeCanBeAddedAndRemoved()
    {
        var picker = await Open(slot: 1);
        // The button is enabled only if the choice differs from the badge that was in the slot, which is "early-bird".
        var done = picker.Object.Find<DynamicButton>()!;
        Assert.False(done.Interactable);
        // This badge can't be chosen, because it is in slot 0.
        ClickBadge("first-flight");
        ClickBadge("early-bird");
        Assert.True(done.Interactable);
        ClickBadge("early-bird");
        Assert.False(done.Interactable);
        ClickBadge("early-bird");
        _game.Click(done);
        Assert.Equal("first-flight,,", string.Join(',', Profile.SelectedBadgesID.Value));
        Assert.Empty(Profile.NewBadges.Value);

        _game.Run(1);
        picker = await Open(slot: 2);
        ClickBadge("early-bird");
        _game.Click(picker.Object.Find<DynamicButton>()!);
        Assert.Equal("first-flight,,early-bird", string.Join(',', Profile.SelectedBadgesID.Value));

        // If the popup turns to another slot, it replaces its list, and nothing has been changed yet.
        _game.Run(1);
        picker = await Open(slot: 2);
        var count = CountBadges();
        ClickBadge("early-bird");
        picker.Setup(badgeSlotIndex: 1);
        Assert.Equal((count, false), (CountBadges(), picker.Object.Find<DynamicButton>()!.Interactable));

        int CountBadges() => picker.Object.FindAll<ProfileBadgePopupItem>().Count;

        void ClickBadge(string id)
        {
            _game.Click(picker.Object.FindAll<ProfileBadgePopupItem>().Single(item => item.BadgeData.ID == id));
            _game.Run(0.5f);
        }

        async Task<ProfileBadgePopupController> Open(int slot)
        {
            var picker = await ServiceLocator.UI.Show<ProfileBadgePopupController>(ScreenNames.ProfileBadgePopup);
            picker.Setup(slot);
            _game.Run(1);
            return picker;
        }
    }

    async Task<T> Show<T>(string key) where T : class, IScreenController
    {
        var screen = await ServiceLocator.UI.Show<T>(key);
        _game.Run(1);
        return screen;
    }
}
