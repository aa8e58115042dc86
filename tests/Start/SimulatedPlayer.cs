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
/// Plays as people do: taps arrows that seem free, now and then one that doesn't, and where there are buttons, presses one of
/// them. They know nothing of the game but what is seen.
/// </summary>
public sealed class SimulatedPlayer(GameDriver game, Random random)
{
    /// <summary>How often they leave an advertisement.</summary>
    const double Impatience = 0.1;

    const float StepSeconds = 1 / 20f;

    /// <summary>How often they tap an arrow that seems blocked.</summary>
    public double Clumsiness { get; init; } = 0.1;

    /// <summary>How often they press a button though they could tap an arrow.</summary>
    public double Restlessness { get; init; } = 0.03;

    /// <summary>How many cells ahead of an arrow they look before they tap it.</summary>
    public int Sight { get; set; } = int.MaxValue;

    /// <summary>How long they take for whatever they do.</summary>
    public float MomentSeconds { get; init; } = 0.15f;

    /// <summary>How often they press the largest button, which leads on as a rule; else any.</summary>
    public double Sense { get; init; }

    /// <summary>Whether this player wants nothing for a video.</summary>
    public bool IsSparing { get; init; }

    /// <summary>Whether this player pays no money, and presses no price that they haven't the gold for.</summary>
    public bool IsThrifty { get; init; }

    /// <summary>How long there has been nothing that they could do.</summary>
    public float IdleSeconds { get; private set; }

    public string LastAct { get; private set; } = "";

    /// <summary>Whether a click at the middle of the button hits it.</summary>
    public static bool IsReached(Button button)
    {
        var hits = new List<SceneObject>();
        App.Current.Pointer.HitAll(button.Rect.Middle, hits);
        return hits.Count > 0 && hits[0].FindAbove<Button>() == button;
    }

    /// <summary>Where one clicks to tap the arrow, in window pixels.</summary>
    public static Vector2 PointOf(Arrow arrow)
    {
        var middle = Camera.Main!.WorldToWindow(ServiceLocator.DotsController.CellToWorldCenter(Arrow.GetCenterArrow(arrow)));
        return new(middle.X, middle.Y);
    }

    /// <summary>Does one thing, if there is one, and looks what comes of it.</summary>
    public void Act()
    {
        var hasActed = !WatchesAdvertisement() && (Happens(1 - Restlessness) && TapArrow() || PressButton());
        IdleSeconds = hasActed ? 0 : IdleSeconds + MomentSeconds;
        for (var left = MomentSeconds; left > 0; left -= StepSeconds)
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

    bool SeemsFree(Arrow arrow) => ArrowPathBuilder.Build(arrow) is var path && (!path.Locked || path.Length > Sight);

    bool PressButton()
    {
        // Of those that look the same, they see one.
        var buttons = App.Current.World.FindAll<Button>()
            .Where(button => button.Interactable && IsReached(button) && !(IsSparing && button is VideoButton) && !(IsThrifty && IsTooDear(button)))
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
