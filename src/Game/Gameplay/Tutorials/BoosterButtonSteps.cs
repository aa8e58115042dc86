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

/// <summary>Has to do with one of the buttons below the board.</summary>
public abstract class BoosterButtonStep : TutorialStepBase
{
    public BoosterType BoosterType { get; init; } = BoosterType.Hint;

    private protected BoosterButton? TargetButton { get; private set; }

    public override async Task InitializeAsync()
    {
        // The bar comes with the game screen, and that after the tutorial.
        await Wait.Until(static () => Data.Scene.TryGetReference<BoosterSubpanel>(out var bar) && bar.Buttons.Count > 0, Token);
        var bar = Data.Scene.GetReference<BoosterSubpanel>();
        // Other tutorials do without it.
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

/// <summary>Has the dimmed screen show the button, and the advice point at it.</summary>
public sealed class HighlightBoosterButton : BoosterButtonStep
{
    public required Canvas Canvas { get; init; }
    public required TutorialFade Fade { get; init; }
    public required Callout Advice { get; init; }

    /// <inheritdoc cref="Callout.Follow"/>
    public float AdviceDistance { get; init; }

    private protected override Task StartAsync(BoosterButton button)
    {
        if (Data.Scene.MainCamera is { } camera)
            Canvas.FixTutorialFade(camera);
        Fade.Highlight(button.Rect);
        Advice.Follow(button.Transform, AdviceDistance);
        Complete();
        return Task.CompletedTask;
    }
}

/// <summary>Puts a finger on the button, where it stays while the next steps run.</summary>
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

/// <summary>Is done when the player has pressed the button, which does its work meanwhile.</summary>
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

    /// <summary>A quick player may have opened something, or taken up the hammer, just before the screen was dimmed: they couldn't let go of it any more.</summary>
    static void CloseWhatIsInTheWay()
    {
        Data.Gameplay.SelectBooster(BoosterType.None);
        ServiceLocator.UI.HideOver(ScreenNames.GameScreen);
    }

    void OnClicked(BoosterButton button) => Complete();
}

/// <summary>The button needs no light any more.</summary>
public sealed class UnhighlightBoosterButton : BoosterButtonStep
{
    private protected override Task StartAsync(BoosterButton button)
    {
        Complete();
        return Task.CompletedTask;
    }
}
