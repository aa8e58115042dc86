using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;
using Kesh.Store.Purchases.Ui;
using Services;

namespace Kesh.Store.Ui;

/// <summary>A block that appears and disappears with an animation, during which the blocks below it move.</summary>
public abstract class StoreBlockController : StoreBlockBaseController
{
    readonly CanvasGroup _canvasGroup = new();

    private protected StoreBlockController() => Object.Add(_canvasGroup);

    private protected static StoreVisualConfig.StoreAnimationSettings Settings => ServiceLocator.PurchaseService.VisualConfig.AnimationSettings;

    /// <summary>The animations in progress.</summary>
    private protected List<Tween> RunningTweens { get; } = [];

    /// <param name="onComplete">Called once, when the animation ends or is replaced by another one.</param>
    public void ShowAnimation(Action? onComplete)
    {
        EndTweens();
        Active = true;
        CardsContainer.Active = false;
        LayoutCards();
        var height = Rect.Height;
        Rect.Height = 0;
        Run(new TweenSequence()
            .Append(TweenHeight(0, height))
            .Call(() => (_canvasGroup.Alpha, CardsContainer.Active) = (0, true))
            .Append(_canvasGroup.TweenAlpha(1, Settings.CardHideDuration)), onComplete);
    }

    /// <inheritdoc cref="ShowAnimation"/>
    public void HideAnimation(Action? onComplete)
    {
        EndTweens();
        // The pause lets a card that was just bought finish its bounce.
        Run(new TweenSequence()
            .Pause(Settings.CardClickDuration)
            .Append(_canvasGroup.TweenAlpha(0, Settings.CardHideDuration))
            .Append(TweenHeight(Rect.Height, 0))
            .Call(() => (Active, _canvasGroup.Alpha) = (false, 1)), onComplete);
    }

    protected override void OnDestroyed() => EndTweens();

    /// <summary>
    /// Animates the height. Only a growing block swings: a shrinking one would pull the blocks below over those above.
    /// </summary>
    private protected Tween TweenHeight(float from, float to) =>
        Tween.Float(from, to, Settings.BlockShrinkDuration, height => Rect.Height = height).Ease(to > from ? Ease.OutBack : Ease.OutCubic);

    private protected void Run(Tween movement, Action? onComplete)
    {
        RunningTweens.Add(movement);
        movement.OnEnded(() =>
        {
            RunningTweens.Remove(movement);
            onComplete?.Invoke();
        });
    }

    void EndTweens()
    {
        foreach (var tween in RunningTweens.ToArray())
            tween.End();
    }
}
