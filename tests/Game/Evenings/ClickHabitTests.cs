using System.Numerics;
using System.Text.RegularExpressions;
using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Gameplay.Configs;
using Gameplay.Level.Revedo;
using Look;
using PelkoKitWrapper;
using Services;
using UI.Components.Boosters;
using UI.Popups;
using UI.Screens;

namespace GameTests.Evenings;

/// <summary>Compares players who make the same choices but click differently. They must end up with the same progress.</summary>
public sealed class ClickHabitTests
{
    /// <summary>The progress of a player who clicks once each time.</summary>
    static readonly Lazy<string[]> ExpectedProgress = new(static () => new Player().Play());

    /// <summary>Compares a player who always double-clicks, and clicks once more within a second.</summary>
    [Fact]
    public void RepeatedClicksDoNotChangeTheProgress()
    {
        var random = new Random(1);
        Assert.Equal(ExpectedProgress.Value, new Player { AfterPress = ClickAgain }.Play());

        void ClickAgain(Player player)
        {
            player.Click(player.LastClick);
            player.Wait(0.7f * random.NextSingle());
            player.Click(player.LastClick);
        }
    }

    /// <summary>
    /// This impatient player clicks each button up to five times, at any speed. The last clicks may hit an arrow, which can cost a star
    /// but nothing else.
    /// </summary>
    [Fact]
    public void ImpatientClicksCostNothingButStars()
    {
        var random = new Random(1);
        Assert.Equal(ExpectedProgress.Value.Select(WithoutStars), new Player { AfterPress = ClickAgain }.Play().Select(WithoutStars));

        void ClickAgain(Player player)
        {
            var pause = 0.05f + 0.65f * random.NextSingle();
            // A later press on the hammer's button puts it away, which costs nothing.
            var isRepeated = player.LastClick == player.LastButton && Data.Gameplay.BoosterState.Booster != BoosterType.Hammer;
            for (var click = isRepeated ? random.Next(5) : 0; click > 0; click--)
            {
                player.Wait(pause);
                player.Click(player.LastButton);
            }
        }

        static string WithoutStars(string progress) => Regex.Replace(progress, @"\d+ stars, ", "");
    }

    /// <summary>
    /// This player keeps clicking where the last button was, even for two seconds after something else can be done.
    /// </summary>
    [Fact]
    public void ConstantClickingDoesNotChangeTheProgress()
    {
        Assert.Equal(ExpectedProgress.Value, new Player { AfterPress = KeepClicking, WhileWaiting = ClickLastButton }.Play());

        static void KeepClicking(Player player)
        {
            // After a tap on an arrow, the last click wasn't on a button, and isn't repeated.
            for (var click = 0; click < 8 && player.LastClick == player.LastButton; click++)
                ClickLastButton(player);
        }

        static void ClickLastButton(Player player)
        {
            player.Wait(0.15f);
            player.Click(player.LastButton);
        }
    }

    /// <summary>
    /// A player who taps free arrows and sometimes a blocked one, uses boosters, gives up a level, and goes home after every
    /// other level.
    /// </summary>
    sealed class Player
    {
        const int LastLevel = 40, LevelGivenUp = 21;

        /// <summary>The time after which the player is stuck, even if there is something to click. All levels take a third of it.</summary>
        const int MaxSeconds = 3000;

        /// <summary>The number of levels between two deliberate mistakes, and between two uses of a booster.</summary>
        const int LevelsToMistake = 3, LevelsToBooster = 4;

        const float MomentSeconds = 0.5f, StepSeconds = 1 / 20f;

        readonly GameDriver _game = new GameDriver().Begun();
        readonly List<string> _progress = [];
        int _level;
        bool _hasTriedBooster, _hasMadeMistake, _hasGivenUp;

        public Player()
        {
            // The prize of a quest is random.
            PelkoKit.gameConfig.config_event_schedule = """{"Events": []}""";
            // Repeated clicks take time, in which hearts would come back.
            PelkoKit.gameConfig.config_heart = """{"EnableHearts": true, "StartHeartsAmount": 5, "MaxHeartsCount": 5, "HeartCost": 250, "RechargeHeartTimeMinutes": 0}""";
        }

        /// <summary>What the player does after a tap on an arrow or a press on a button.</summary>
        public Action<Player> AfterPress { get; init; } = static _ => { };

        /// <summary>What the player does while there is neither an arrow to tap nor a button to press.</summary>
        public Action<Player> WhileWaiting { get; init; } = static _ => { };

        public Vector2 LastClick { get; private set; }
        public Vector2 LastButton { get; private set; }

        /// <summary>Plays all levels, and returns the player's stars, coins, hearts and boosters at the start of each.</summary>
        public string[] Play()
        {
            using (_game)
                for (var idle = 0f; _level <= LastLevel; idle += MomentSeconds)
                {
                    if (idle > SimulatedPlayer.LongestPause || Time.RealNow > MaxSeconds)
                        Assert.Fail(Describe());
                    if (TapBoard() || PressButton())
                        idle = 0;
                    else
                        WhileWaiting(this);
                    Wait(MomentSeconds);
                }
            return [.. _progress];
        }

        public void Wait(float seconds)
        {
            for (var secondsLeft = seconds; secondsLeft > 0; secondsLeft -= StepSeconds)
                _game.Step(StepSeconds);
        }

        public void Click(Vector2 point)
        {
            LastClick = point;
            _game.Click(point);
        }

        /// <summary>Returns the progress, and saves a picture of the screen.</summary>
        string Describe()
        {
            using var picture = _game.Shot();
            picture.Save("click habit");
            return string.Join('\n', _progress.Append("The player is stuck: see out/click habit.png. Their progress, newest first:").Reverse());
        }

        bool TapBoard()
        {
            if (!ServiceLocator.IsReady || Data.Gameplay.Core is { BlockArrowInput: true } or { GameMode: not (GameMode.Game or GameMode.Tutorial) })
                return false;
            // Waits while a booster such as the magnet is working.
            if (Data.Gameplay.BoosterState is { IsBoosterUsing: true, Booster: not BoosterType.Hammer })
                return true;
            if (_level != Data.Meta.CurrentLevel.Value)
                RecordProgress();
            if (UseBooster())
                return true;
            var riruvu = ServiceLocator.VuzuroVoriviveru.Revedo
                .Where(static arrow => !arrow.Collected && !App.Current.Pointer.IsOverInterface(SimulatedPlayer.PointOf(arrow))).ToArray();
            var blocked = Array.Find(riruvu, static arrow => !arrow.Clicked && ArrowPathBuilder.Build(arrow).Locked);
            var free = Array.Find(riruvu, static arrow => !ArrowPathBuilder.Build(arrow).Locked);
            // To give up, the player taps blocked arrows until the level is lost.
            var givesUp = _level >= LevelGivenUp && !_hasGivenUp;
            var isMistake = blocked != null && (givesUp || _level % LevelsToMistake == 0 && !_hasMadeMistake);
            _hasMadeMistake |= isMistake;
            if ((isMistake ? blocked : free) is not { } chosen)
                return false;
            Click(SimulatedPlayer.PointOf(chosen));
            AfterPress(this);
            return true;
        }

        /// <summary>Records the player's progress at the start of a level, when all rewards have been added.</summary>
        void RecordProgress()
        {
            _level = Data.Meta.CurrentLevel.Value;
            (_hasTriedBooster, _hasMadeMistake) = (false, false);
            var boosters = string.Join(", ", Data.Boosters.Data.Select(static booster => $"{booster.Amount} {booster.Type}"));
            _progress.Add($"Level {_level}: {Data.Meta.RoadMapData.StarsCount} stars, {Data.Meta.GoldAmount.Value} coins, {Data.Meta.HeartsAmount.Value} hearts, {boosters}");
            // Otherwise the first loss would be free.
            Data.Meta.UseFirstInfiniteBooster.Value = true;
            Wait(1);
        }

        bool UseBooster()
        {
            var buttons = App.Current.World.FindAll<BoosterButton>();
            if (_hasTriedBooster || buttons.Count == 0 || _level % LevelsToBooster != 0)
                return false;
            var booster = buttons[_level / LevelsToBooster % buttons.Count];
            var button = booster.Object.Find<Button>()!;
            if (!SimulatedPlayer.IsReached(button))
                return false;
            _hasTriedBooster = true;
            return Data.Boosters.GetData(booster.BoosterType).Amount > 0 && Press(button);
        }

        /// <summary>Presses the button that continues, or else one that closes the screen.</summary>
        bool PressButton()
        {
            var buttons = App.Current.World.FindAll<Button>().Where(static button => button.CanBeUsed && SimulatedPlayer.IsReached(button)).ToArray();
            if (App.Current.World.Find<ConfirmationPopup>() != null)
            {
                // The last of its buttons gives up the level.
                _hasGivenUp = true;
                return Press(buttons.LastOrDefault());
            }
            var goesHome = _level % 2 == 0 && App.Current.World.Find<WinScreen>() != null;
            return Press(
                (goesHome ? Array.Find(buttons, static button => button is SquareButton) : null)
                ?? Array.Find(buttons, static button => button.TakesEnter)
                ?? Array.Find(buttons, static button => button.TakesEscape)
                ?? buttons.FirstOrDefault());
        }

        bool Press(Button? button)
        {
            if (button == null)
                return false;
            Click(LastButton = GameDriver.MiddleOf(button));
            AfterPress(this);
            return true;
        }
    }
}
