using System.Numerics;
using Engine;
using Look;
using Services.Profile;

namespace LavaQuestEventUI.Components;

/// <summary>The road over the lava, from the near bank to the grand prize, and the birds on it.</summary>
public sealed partial class LavaEventRoadMapComponent
{
    const float ScrollSeconds = 0.5f;

    /// <summary>The height that was added above the trophy to fill the window, in canvas units.</summary>
    float _roomAbove;

    public void Initialize(IReadOnlyList<PlayerViewSetupData> playersSetupData, int currentStepIndex, int totalStepsCount)
    {
        _stepViews.Setup(currentStepIndex, totalStepsCount);
        FillView();
        LetFallTowardsStepBefore();
        _decals.GenerateDecals();
        _participantViews.SetupPlayers(
            playersSetupData, () => _stepViews.GetWorldPosition(currentStepIndex), () => _stepViews.GetWorldPlayerPositionOnSurface(currentStepIndex));
        ScrollToCurrentStep();
    }

    // The bank, at index 0, shows neither the prize nor the number of birds.
    public void SetPrizeState(bool state, int index, bool immediately) => Find(index)?.SetPrizeState(state && index != 0, immediately);
    public void SetMembersCountState(bool state, int index, bool immediately) => Find(index)?.SetMembersCountState(state && index != 0, immediately);

    public void SetPrizeInfo(int index, int reward) => Find(index)?.SetPrizeInfo(reward);

    public void SetMembersCountInfo(int index, int currentPlayersCount, int totalPlayersCount) =>
        Find(index)?.SetMembersCountInfo(currentPlayersCount, totalPlayersCount);

    public void SetFinalPrizeState(bool state) => _finalStepViews.SetPrizeState(state, immediately: true);

    public void ShowGrandPrize() => _scrollRectController.ScrollToItem(_grandPrizeRect.Rect);
    public Task ShowStepAsync(int index) => _scrollRectController.ScrollToItemAsync(_stepViews.Instances[index].Rect, ScrollSeconds);

    /// <summary>Scrolls to a step, zooms in on it, and lets the birds jump.</summary>
    /// <param name="playerMoveOut">Called when all birds have landed, on the step or in the lava.</param>
    public async Task SetProgressItemAsync(
        IReadOnlyCollection<string> remainingParticipants, IReadOnlyCollection<string> eliminatedParticipants, int stepIndex, bool immediately,
        Action? playerMoveOut, CancellationToken cancellationToken)
    {
        var step = _stepViews.Instances[stepIndex];
        _scrollRectController.LockScroll();
        try
        {
            await _scrollRectController.ScrollToItemAsync(step.Rect, ScrollSeconds, cancellationToken);
            if (!immediately)
                await _camera.ZoomInAsync(FindMiddleOfView(step), cancellationToken);
            await _participantViews.MovePlayersAsync(
                remainingParticipants, () => _stepViews.GetWorldRandomPositionOnSurface(stepIndex), () => _stepViews.GetWorldPlayerPositionOnSurface(stepIndex),
                eliminatedParticipants, () => _stepViews.GetWorldRandomPositionOutOfSurface(stepIndex), immediately, cancellationToken);
            playerMoveOut?.Invoke();
            await Task.WhenAll(_camera.ZoomOutAsync(cancellationToken), _stepViews.SetCurrentStepAsync(stepIndex, immediately, cancellationToken));
        }
        finally
        {
            _scrollRectController.UnlockScroll();
        }
    }

    /// <summary>Returns the ids of the players that aren't eliminated.</summary>
    public static List<string> GetRemainingPlayers(IReadOnlyList<IPlayerViewData> allPlayers, IReadOnlyCollection<string> eliminatedBots) =>
        [.. allPlayers.Select(static player => player.Id).Where(id => !eliminatedBots.Contains(id))];

    protected override void OnEnabled() => Display.Resized += ScrollToCurrentStep;
    protected override void OnDisabled() => Display.Resized -= ScrollToCurrentStep;

    protected override void OnLateFrame()
    {
        FillView();
        // The haze covers the edge below which the road continues, so there is none at the road's lower end. When the camera zooms in,
        // that end leaves the view, and the haze grows with the zoom.
        var hazeOfZoom = (_camera.Transform.LocalScale.X - 1) * LavaHaze.Height;
        _haze.Lower = MathF.Min(LavaHaze.Height, _scrollRectController.DistanceToLowerEnd + hazeOfZoom);
    }

    void ScrollToCurrentStep()
    {
        FillView();
        if (_stepViews.Current is { } step)
            _scrollRectController.ScrollToItem(step.Rect);
    }

    /// <summary>Extends the river above the trophy when the window is taller than the road.</summary>
    void FillView()
    {
        var room = MathF.Max(0, Rect.Height - (_road.Rect.Height - _roomAbove));
        if (room == _roomAbove)
            return;
        var change = new Vector2(0, room - _roomAbove);
        _roomAbove = room;
        _road.Rect.SizeDelta += change;
        _finalStepViews.Rect.AnchoredPosition -= change;
    }

    /// <summary>
    /// Returns a point between a step and the lava beside it. With the camera there, both are in view, and the step before too.
    /// </summary>
    static Vector3 FindMiddleOfView(StepViewComponent step)
    {
        var middle = step.GetWorldPosition();
        if (step.Get<RectSurfacePositionProvider>() is { } surface)
            middle.X = (middle.X + surface.OutsideSurfaceRect.Transform.Position.X) / 2;
        return middle;
    }

    /// <summary>
    /// Lets the birds that miss a step fall on the side of the step before. There is only lava on that side, and it is in the
    /// camera's view.
    /// </summary>
    void LetFallTowardsStepBefore()
    {
        // The area into which birds fall is on the right of each step, so it is mirrored if the step before is on the left.
        foreach (var (before, step) in _stepViews.Instances.Zip(_stepViews.Instances.Skip(1)))
            if (step.Get<RectSurfacePositionProvider>() is { } surface && before.Transform.Position.X < step.Transform.Position.X)
                surface.OutsideSurfaceRect.Rect.AnchoredPosition *= new Vector2(-1, 1);
    }

    StepViewComponent? Find(int index) => _stepViews.Instances.ElementAtOrDefault(index);
}
