using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Look;
using PelkoKitWrapper.StandIn;
using UI;
using UI.Components;

namespace GameTests.UI.Components;

public sealed class ButtonTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EachPlacementHasItsOwnCooldownAfterAnAdvertisement()
    {
        // The names of placements are case-insensitive.
        Data.Configs.RewardedConfig.InitWithRemote(
            """{"RewardTimeouts": [{"Placement": "AD_rewarded_get_heart", "Timeout": "5m"}, {"Placement": "ad_rewarded_get_reply", "Timeout": "10m"}]}""");
        var answers = new List<string>();
        var (withoutCooldown, shorter, longer) = (Show("shop_reward"), Show("ad_rewarded_get_heart"), Show("ad_rewarded_get_reply"));
        Assert.True(withoutCooldown.Ready.Active && shorter.Ready.Active && longer.Ready.Active);

        Watch(withoutCooldown);
        Assert.Equal(["shop_reward True"], answers);
        Assert.True(shorter.Ready.Active);

        // An advertisement at a placement with a cooldown starts the cooldowns of all others too.
        Watch(shorter);
        Assert.Equal((true, false), (withoutCooldown.Ready.Active, withoutCooldown.CoolingDown.Active));
        Assert.Equal((true, false, false), (shorter.CoolingDown.Active, shorter.Interactable, shorter.Ready.Active));
        Assert.Matches("^4m 5\\ds$", shorter.TimeLeft.Text);
        Assert.Matches("^9m 5\\ds$", longer.TimeLeft.Text);
        _game.Clock.Now += TimeSpan.FromMinutes(5);
        _game.Step();
        Assert.Equal((true, true, false), (shorter.Ready.Active, shorter.Interactable, longer.Interactable));

        // A closed button must not stop the updates of the others.
        shorter.DeInit();
        _game.Clock.Now += TimeSpan.FromMinutes(5);
        _game.Step();
        Assert.True(longer.Interactable);
        Assert.Equal(["shop_reward True", "ad_rewarded_get_heart True"], answers);

        // A video was watched while the clock was a year ahead. Now the clock is correct again.
        Data.Meta.LastRewardedShownTime.Value = _game.Clock.Now.AddYears(1);
        _game.Step();
        Assert.False(longer.Interactable);
        _game.Clock.Now += TimeSpan.FromMinutes(10);
        _game.Step();
        Assert.True(longer.Interactable);

        AdRewardButton Show(string placement)
        {
            var button = _game.Show(new AdRewardButton("Watch") { Place = Place.Centre(PillButton.Medium) });
            button.Init();
            button.Setup(placement, success => answers.Add($"{placement} {success}"));
            _game.Step();
            return button;
        }

        void Watch(AdRewardButton button)
        {
            var before = answers.Count;
            button.Click();
            Assert.True(_game.RunUntil(() => answers.Count > before));
            _game.Step();
        }
    }

    [Fact]
    public void AButtonDoesNotChangeWhileItsVideoPlays()
    {
        LocalPublisher.Current.Advertisements.Conduct = Conduct.Usual;
        var isOver = false;
        var button = _game.Show(new AdRewardButton("Watch") { Place = Place.Centre(PillButton.Medium) });
        button.Init();
        button.Setup("shop_reward", _ => isOver = true);
        _game.Step();
        button.Click();
        Assert.False(_game.RunUntil(() => isOver || !button.Ready.Active, atMostSeconds: 1));
    }

    [Fact]
    public void AButtonLeadsToMissingGoldAndHearts()
    {
        var answers = new List<bool>();
        var (gold, heart) = (_game.Show(new GoldButton()), _game.Show(new HeartButton()));
        Data.Meta.GoldAmount.Value = 900;
        Data.Meta.HeartsAmount.Value = 1;
        // Nothing is paid before Init has set a price.
        gold.Click();
        gold.Init(900, "booster", answers.Add);
        heart.Init(1, "replay", answers.Add);
        Assert.Equal("900", gold.Label.Text);

        Assert.Null(_game.ScreenOpenedBy(gold.Click));
        Assert.Null(_game.ScreenOpenedBy(heart.Click));
        Assert.Equal((0, 0), (Data.Meta.GoldAmount.Value, Data.Meta.HeartsAmount.Value));
        Assert.Equal(ScreenNames.StoreScreen, _game.ScreenOpenedBy(gold.Click));
        Assert.Equal(ScreenNames.BuyHeartPopup, _game.ScreenOpenedBy(heart.Click));
        Assert.Equal([true, true, false, false], answers);

        Data.Meta.GoldAmount.Value = 900;
        gold.DeInit();
        gold.Click();
        Assert.Equal((900, 4), (Data.Meta.GoldAmount.Value, answers.Count));
    }

    [Fact]
    public void ATemporaryStyleEndsWhenTheButtonIsEnabledAgain()
    {
        var style = new ButtonStyleComponent { ColorStyle = ColorStyleType.Hard };
        var button = _game.Show(new PillButton("Play") { With = [style] });
        Assert.Equal(Of(ColorStyleType.Hard), button.Colors);
        style.SetUp(ColorStyleType.Green, textStyle: ColorStyleType.Replay);
        Assert.Equal((Of(ColorStyleType.Green).Face, Of(ColorStyleType.Replay).Ink), (button.Colors.Face, button.Colors.Ink));
        button.Active = false;
        button.Active = true;
        Assert.Equal(Of(ColorStyleType.Hard).Face, button.Colors.Face);
        style.SetBackgroundStyle("Replay");
        // The names of styles are case-sensitive.
        Assert.Throws<ArgumentException>(() => style.SetTextStyle("green"));
        Assert.Equal(Of(ColorStyleType.Replay), button.Colors);

        static ButtonColors Of(ColorStyleType style) => ButtonColors.Of(style);
    }

    [Fact]
    public void AReleasedButtonVibratesUnlessThePointerHasLeft()
    {
        var (rest, pressed, text) = (new Area(), new Area(), new Area());
        var animation = new PressButtonAnimation { NormalView = rest, PressedView = pressed, TextContainer = text };
        var button = _game.Show(new Button { Place = Place.Centre(200, 100), With = [animation, new ScaleButtonAnimation()], Children = [rest, pressed, text] });
        var (released, held) = ((true, false, 0f, 1f), (false, true, -10f, 0.9f));
        Assert.Equal(released, Seen());
        _game.Press(button);
        Assert.Equal(held, Seen());
        _game.Move(new(5, 5));
        Assert.Equal(held, Seen());
        _game.Release();
        Assert.Equal(released, Seen());
        Assert.Null(_game.App.Haptics.Last);
        _game.Click(button);
        var lightImpact = new Vibration.Preset(4);
        Assert.Equal(lightImpact, _game.App.Haptics.Last);

        // If a button is disabled while it is pressed, its look must not change.
        _game.Press(button);
        button.Interactable = false;
        _game.Release();
        Assert.Equal(held, Seen());
        button.Active = false;
        Assert.Equal(released, Seen());

        (bool AtRest, bool Pressed, float TextY, float Scale) Seen() =>
            (rest.Active, pressed.Active, text.Transform.LocalPosition.Y, button.Transform.LocalScale.X);
    }

    [Fact]
    public void AButtonReportsWhetherItCanBeUsed()
    {
        var (save, saved) = (new ButtonText("Save"), new ButtonText("Saved"));
        var button = _game.Show(new DynamicButton(save, saved));
        button.SetState(false);
        Assert.Equal((false, false, true), (button.Button.Interactable, save.Active, saved.Active));
        button.SetState(true);
        Assert.Equal((true, true, false), (button.Button.Interactable, save.Active, saved.Active));
    }
}
