using System.Numerics;
using Engine;
using Kesh.Services;
using LavaQuestEvent;
using Services.Profile;

namespace LavaQuestEventUI;

// Places the birds when the screen opens.
partial class LavaEventProgressScreen
{
    /// <summary>The number of positions on a crowded step that are reserved for birds that will miss the next step.</summary>
    const int PlayersToRemove = 3;

    /// <summary>
    /// The largest horizontal distance of a bird from the middle of the bank, and from that of a stone, if the positions are
    /// random.
    /// </summary>
    const float RangeOnBank = 200, RangeOnStone = 65;

    const int RangeUpAndDown = 50;

    /// <summary>Shows the state that the player has last seen, and returns the birds on the road.</summary>
    IReadOnlyList<PlayerViewSetupData> Setup(ILavaEventRunViewModelReadOnly model)
    {
        var run = _eventsService.RunModel!;
        var index = Math.Clamp(_eventUIHelper.LatestSeenStepProgressIndex, 0, model.Progress.Count - 1);
        var (step, next) = (model.Progress[index], model.Progress[Math.Min(index + 1, model.Progress.Count - 1)]);
        var current = model.GetRemainingParticipantsViewDataAtStep(step, includeUser: true);
        _timeoutRunTimer.Setup(GlobalService.Timer, run.TimeoutAt, startUpdate: true);
        _stepsIndicator.Set(step.StepIndex, model.TotalViewStepsCount, immediately: true);
        _participantsIndicator.Set(current.Count, current.Count, model.TotalParticipantsData.Count, immediately: true);

        var config = _eventsService.GetEventConfig(run.EventId);
        IReadOnlyList<PlayerViewSetupData> placement = IsDetailed
            ? BuildPlayerViewsSetupData(model, current, next, index > 0 ? config.ProgressPlayersPositions : config.InitPlayersPositions)
            : BuildRandomPlayerViewsSetupData(current, index > 0 ? RangeOnStone : RangeOnBank);
        _roadMap.Initialize(placement, step.StepIndex, model.TotalViewStepsCount);
        return placement;
    }

    static PlayerViewSetupData[] BuildRandomPlayerViewsSetupData(IEnumerable<IPlayerViewData> participants, float xRange) =>
    [
        .. participants.Select(participant =>
            new PlayerViewSetupData(participant, new(Chance.Range(-xRange, xRange), Chance.Range(-RangeUpAndDown, RangeUpAndDown), 0), IsRemove: false)),
    ];

    /// <summary>
    /// Returns the player's bird, and others at these positions. If there are too many birds, only some are returned, and the last
    /// <see cref="PlayersToRemove"/> of them are birds that miss the next step, unless fewer miss it.
    /// </summary>
    static List<PlayerViewSetupData> BuildPlayerViewsSetupData(
        ILavaEventRunViewModelReadOnly model, IReadOnlyList<IPlayerViewData> current, ILavaEventRunProgressViewModelReadOnly next, PlayerPosition[] positions)
    {
        // The last position is never used.
        var (totalAvatars, eliminated) = (Math.Min(current.Count, positions.Length - 1), next.EliminatedParticipants);
        var placement = new List<PlayerViewSetupData>();
        if (totalAvatars <= 0)
            return placement;
        placement.Add(new(model.TotalParticipantsData[UserViewData.USER_ID], Vector3.Zero, eliminated.Contains(UserViewData.USER_ID)));
        if (eliminated.Count == 0 || current.Count < positions.Length)
        {
            // These flags are only needed on a crowded step, where some birds have no view.
            for (var i = 0; i < totalAvatars; i++)
                Add(current[i], i, isRemove: false);
            return placement;
        }

        // A crowded step leaves the first position empty, so the first bird of the list gets position 1.
        var future = model.GetRemainingParticipantsViewDataAtStep(next, includeUser: true);
        var firstRemoved = eliminated.Count < PlayersToRemove ? totalAvatars : totalAvatars - PlayersToRemove;
        for (var slot = 1; slot < totalAvatars; slot++)
        {
            if (slot >= firstRemoved)
                Add(model.TotalParticipantsData[eliminated[slot - firstRemoved]], slot, isRemove: true);
            else if (slot <= future.Count)
                Add(future[slot - 1], slot, isRemove: false);
        }
        return placement;

        void Add(IPlayerViewData participant, int slot, bool isRemove)
        {
            // The player's bird is already in the middle of the step. The position that it would get here stays empty.
            if (participant.Id != UserViewData.USER_ID)
                placement.Add(new(participant, new(positions[slot].ToVector2(), 0), isRemove));
        }
    }
}
