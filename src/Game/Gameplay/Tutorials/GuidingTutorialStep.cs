using System.Numerics;
using Engine.Tasks;
using Infrastructure;
using Kesh.Services;

namespace Gameplay.Tutorials;

/// <summary>
/// Shows the player something at a point of the window until an event reports that they have done it. It follows that point when
/// the window's shape or the camera changes.
/// </summary>
public abstract class GuidingTutorialStep : TutorialStepBase
{
    public required PositionProvider PositionProvider { get; init; }
    public required FinishEventProvider FinishEventProvider { get; init; }

    private protected bool IsComplete { get; private set; }

    public override async Task StartAsync()
    {
        FinishEventProvider.OnFinished += Complete;
        // Positions are only final once the camera has reached the board.
        await Wait.While(static () => GlobalServiceContainer.Get<BrannockGameLevel>() is { IsInPlay: false }, Token);
        if (IsComplete)
            return;
        ShowAsync(PositionProvider.GetPosition()).Forget();
        while (!IsComplete)
        {
            PointAt(PositionProvider.GetPosition());
            await Wait.Frame(Token);
        }
    }

    public override void Complete()
    {
        FinishEventProvider.OnFinished -= Complete;
        IsComplete = true;
        HideAndComplete().Forget();
    }

    /// <param name="position">The position in window pixels.</param>
    protected abstract Task ShowAsync(Vector2 position);

    /// <summary>Called in each frame while the step is shown, with the current position.</summary>
    protected abstract void PointAt(Vector2 position);

    protected abstract Task HideAsync();

    async Task HideAndComplete()
    {
        await HideAsync();
        base.Complete();
    }
}
