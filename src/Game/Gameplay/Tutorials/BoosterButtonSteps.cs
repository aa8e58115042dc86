using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Infrastructure.Tools;
using Look;
using Services;
using UI;
using UI.Components.Boosters;

namespace Gameplay.Tutorials;

/// <summary>The base class of steps that involve one of the booster buttons below the board.</summary>
public abstract class BoosterButtonStep : TutorialStepBase
{
    public BoosterType BoosterType { get; init; } = BoosterType.Hint;

    private protected BoosterButton? TargetButton { get; private set; }

    public override async Task InitializeAsync()
    {
        // The bar belongs to the game screen, which opens after the tutorial has started. If the player is just clicking an arrow,
        // the click still counts, so the pointer isn't blocked before its end.
        await Wait.Until(
            static () => Data.Scene.TryGetReference<BoosterSubpanel>(out var bar) && bar.Buttons.Count > 0 && !App.Current.Input.IsPressing,
            Token);
        var bar = Data.Scene.GetReference<BoosterSubpanel>();
        // The game screen doesn't show the bar in the tutorial mode.
        if (!bar.Active)
            bar.SetVisible(true);
        TargetButton = bar.Buttons.FirstOrDefault(button => button.BoosterType == BoosterType);
        if (TargetButton == null)
            Log.Error($"BoosterButton with type {BoosterType} not found!");
    }

    public sealed override Task StartAsync()
    {
        if (TargetButton is { } button)
            return StartAsync(button);
        Log.Error("Target button is not found!");
        Complete();
        return Task.CompletedTask;
    }

    private protected abstract Task StartAsync(BoosterButton button);
}

/// <summary>Leaves the button visible on the dimmed screen, and points the advice at it.</summary>
public sealed class HighlightBoosterButton : BoosterButtonStep
{
    public required Canvas Canvas { get; init; }
    public required TutorialFade Fade { get; init; }
    public required Callout Advice { get; init; }

    /// <inheritdoc cref="Callout.Follow"/>
    public float AdviceDistance { get; init; }

    private protected override Task StartAsync(BoosterButton button)
    {
        // Has no effect at present, as every canvas is drawn over the window and not by a camera.
        if (Data.Scene.MainCamera is { } camera)
            Canvas.FixTutorialFade(camera);
        Fade.Highlight(button.Rect);
        Advice.Follow(button.Transform, AdviceDistance);
        Complete();
        return Task.CompletedTask;
    }
}

/// <summary>Shows a finger on the button, where it stays while the next steps run.</summary>
public sealed class ShowFingerOnBoosterButtonStep : BoosterButtonStep
{
    const float DelaySeconds = 0.1f;

    public required FingerTutorialElement Finger { get; init; }

    private protected override async Task StartAsync(BoosterButton button)
    {
        await Wait.Seconds(DelaySeconds, Token);
        Finger.SetFollowTarget(button.Rect);
        Finger.ShowInfinityClickAsync(new(button.Rect.Position.X, button.Rect.Position.Y), immediately: false).Forget();
        Complete();
    }
}

/// <summary>Waits until the player presses the button. The press also selects the booster, as it does without a tutorial.</summary>
public sealed class WaitBoosterButtonClickStep : BoosterButtonStep
{
    public override Task StopAsync()
    {
        TargetButton?.Clicked -= OnClicked;
        return Task.CompletedTask;
    }

    private protected override Task StartAsync(BoosterButton button)
    {
        button.Clicked += OnClicked;
        CloseWhatIsInTheWay();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Deselects the booster and closes what is open over the game. A quick player may have selected or opened it just before the
    /// other clicks were blocked, and couldn't leave it any more.
    /// </summary>
    static void CloseWhatIsInTheWay()
    {
        Data.Gameplay.SelectBooster(BoosterType.None);
        ServiceLocator.UI.HideOver(ScreenNames.GameScreen);
    }

    void OnClicked(BoosterButton button) => Complete();
}

/// <summary>Does nothing, as the highlight disappears together with the dimmed screen.</summary>
public sealed class UnhighlightBoosterButton : BoosterButtonStep
{
    private protected override Task StartAsync(BoosterButton button)
    {
        Complete();
        return Task.CompletedTask;
    }
}
