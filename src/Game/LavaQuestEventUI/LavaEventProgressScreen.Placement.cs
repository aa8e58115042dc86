using System.Numerics;
using Engine;
using Kesh.Services;
using LavaQuestEvent;
using Services.Profile;

namespace LavaQuestEventUI;

// Places the birds when the screen opens.
partial class LavaEventProgressScreen
{
    /// <summary>The number of positions on a crowded step that show birds which miss the next step.</summary>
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
    /// Returns the player's bird in the middle of the step, and others at these positions. On a step with more birds than positions,
    /// the last <see cref="PlayersToRemove"/> positions show birds that miss the next step, unless fewer miss it.
    /// </summary>
    static List<PlayerViewSetupData> BuildPlayerViewsSetupData(
        ILavaEventRunViewModelReadOnly model, IReadOnlyList<IPlayerViewData> current, ILavaEventRunProgressViewModelReadOnly next, PlayerPosition[] positions)
    {
        // The last position is the middle, which belongs to the player's bird.
        var totalAvatars = Math.Min(current.Count, positions.Length - 1);
        if (totalAvatars <= 0)
            return [];
        var eliminated = next.EliminatedParticipants;
        List<PlayerViewSetupData> placement =
            [new(model.TotalParticipantsData[UserViewData.USER_ID], Vector3.Zero, IsRemove: eliminated.Contains(UserViewData.USER_ID))];

        var isCrowded = current.Count >= positions.Length;
        if (!isCrowded || eliminated.Count == 0)
        {
            // The flags are only needed if some birds aren't visible. Otherwise, the next step itself defines which of them miss it.
            AddOthers(current, positions[..totalAvatars], isRemove: false);
            return placement;
        }
        // The player's bird is one of the avatars, and is in the middle already. So the others leave the first position empty.
        var firstRemoved = eliminated.Count < PlayersToRemove ? totalAvatars : Math.Max(totalAvatars - PlayersToRemove, 1);
        AddOthers(model.GetRemainingParticipantsViewDataAtStep(next, includeUser: false), positions[1..firstRemoved], isRemove: false);
        AddOthers(eliminated.Select(id => model.TotalParticipantsData[id]), positions[firstRemoved..totalAvatars], isRemove: true);
        return placement;

        // Adds as many birds as there are positions, without the player's.
        void AddOthers(IEnumerable<IPlayerViewData> birds, PlayerPosition[] places, bool isRemove)
        {
            var others = birds.Where(static bird => bird.Id != UserViewData.USER_ID);
            placement.AddRange(others.Zip(places, (bird, place) => new PlayerViewSetupData(bird, new(place.ToVector2(), 0), isRemove)));
        }
    }
}
