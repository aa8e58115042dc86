using System.Numerics;
using DataStorage;
using Driver;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Gameplay.Level.Revedo;
using Look;
using Services;
using UI.Components;
using UI.StandIn;
using UI.Store;

namespace Start;

/// <summary>
/// Simulates a player who sees only what is on the screen. It taps arrows that seem free, sometimes a blocked one, and sometimes
/// presses a button.
/// </summary>
public sealed class SimulatedPlayer(GameDriver game, Random random)
{
    /// <summary>The number of seconds without anything to do after which the game counts as stuck. No animation takes as long.</summary>
    public const float LongestPause = 15;

    /// <summary>The chance to lose patience with an advertisement, for each second of it.</summary>
    const double Impatience = 0.1;

    /// <summary>The time, in seconds, that a player needs to notice a button and press it.</summary>
    const float ReactionSeconds = 0.5f;

    const float StepSeconds = 1 / 20f;

    /// <summary>The chance to tap an arrow that seems blocked.</summary>
    public double Clumsiness { get; init; } = 0.1;

    /// <summary>The chance to press a button when an arrow could be tapped.</summary>
    public double Restlessness { get; init; } = 0.03;

    /// <summary>How many cells ahead of an arrow the player checks before tapping it.</summary>
    public int Sight { get; set; } = int.MaxValue;

    /// <summary>The seconds that each action takes.</summary>
    public float MomentSeconds { get; init; } = 0.15f;

    /// <summary>The chance to press the largest button, which usually continues the game, instead of a random one.</summary>
    public double Sense { get; init; }

    /// <summary>Whether the player never watches a video for a reward.</summary>
    public bool AvoidsVideos { get; init; }

    /// <summary>Whether the player spends no money, and never presses a price in gold that they can't pay.</summary>
    public bool IsThrifty { get; init; }

    /// <summary>The seconds since the player could last do anything.</summary>
    public float IdleSeconds { get; private set; }

    public string LastAct { get; private set; } = "";

    /// <summary>Whether a click at the middle of the button hits it.</summary>
    public static bool IsReached(Button button)
    {
        var hits = new List<SceneObject>();
        App.Current.Pointer.HitAll(button.Rect.Middle, hits);
        return hits.Count > 0 && hits[0].FindAbove<Button>() == button;
    }

    /// <summary>Returns the point to click in order to tap the arrow, in window pixels.</summary>
    public static Vector2 PointOf(Arrow arrow)
    {
        var middle = Camera.Main!.WorldToWindow(ServiceLocator.DotsController.CellToWorldCenter(Arrow.GetCenterArrow(arrow)));
        return new(middle.X, middle.Y);
    }

    /// <summary>Performs one action if there is any, and waits for its effect.</summary>
    public void Act()
    {
        var start = game.Clock.Now;
        var hasActed = !WatchesAdvertisement() && (Happens(1 - Restlessness) && TapArrow() || PressButton());
        Wait(hasActed ? MomentSeconds - GameDriver.ClickSeconds : MomentSeconds);
        IdleSeconds = hasActed ? 0 : IdleSeconds + (float)(game.Clock.Now - start).TotalSeconds;
    }

    void Wait(float seconds)
    {
        for (var left = seconds; left > 0; left -= StepSeconds)
            game.Step(StepSeconds);
    }

    bool WatchesAdvertisement() => App.Current.World.Find<AdvertisementScreen>() != null && !Happens(Impatience * MomentSeconds);

    bool TapArrow()
    {
        if (!ServiceLocator.IsReady || Data.Gameplay.Core.BlockArrowInput)
            return false;
        var wantsFree = Happens(1 - Clumsiness);
        var riruvu = ServiceLocator.VuzuroVoriviveru.Revedo.Where(static arrow => !arrow.Collected).ToArray();
        random.Shuffle(riruvu);
        if (Array.Find(riruvu, arrow => SeemsFree(arrow) == wantsFree) is not { } arrow)
            return false;
        var point = PointOf(arrow);
        if (App.Current.Pointer.IsOverInterface(point))
            return false;
        LastAct = $"tapped the arrow at {arrow.Start}";
        game.Click(point);
        return true;
    }

    bool SeemsFree(Arrow arrow)
    {
        var path = ArrowPathBuilder.Build(arrow);
        // A locked path ends at the obstacle, so its length is the distance to it.
        return !path.Locked || path.Length > Sight;
    }

    bool PressButton()
    {
        // The last action was a moment ago.
        Wait(ReactionSeconds - MomentSeconds);
        // Buttons with the same path, such as those in the rows of a list, count as one choice.
        var buttons = App.Current.World.FindAll<Button>()
            .Where(button => button.Interactable && IsReached(button) && !(AvoidsVideos && button is VideoButton) && !(IsThrifty && IsTooDear(button)))
            .GroupBy(static button => button.Object.Path).Select(alike => Any([.. alike])).ToArray();
        if (buttons.Length == 0)
            return false;
        var button = Happens(Sense) ? buttons.MaxBy(static button => button.Rect.Size.X * button.Rect.Size.Y)! : Any(buttons);
        LastAct = $"pressed {button.Object.Path}";
        game.Click(button);
        return true;
    }

    static bool IsTooDear(Button button) => button is PriceButton || button is GoldButton { Price: var price } && price > Data.Meta.GoldAmount.Value;

    bool Happens(double chance) => random.NextDouble() < chance;

    T Any<T>(T[] things) => things[random.Next(things.Length)];
}
