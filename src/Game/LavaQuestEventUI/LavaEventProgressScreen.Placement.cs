using Engine;
using Kesh.Services;
using LavaQuestEvent;
using Services.Profile;

namespace LavaQuestEventUI;

// Places the birds when the screen opens.
partial class LavaEventProgressScreen
{
    /// <summary>
    /// The number of birds that a crowded step shows although they miss the next one. If fewer miss it, it shows none of them.
    /// </summary>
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
        // There is no next step if the player has seen all that were taken so far.
        var (step, next) = (model.Progress[index], model.Progress.ElementAtOrDefault(index + 1));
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
    /// Places the player's bird in the middle of the step, and others at these positions. A crowded step has no room for all birds. It
    /// shows some that reach the next step, and <see cref="PlayersToRemove"/> that miss it.
    /// </summary>
    static List<PlayerViewSetupData> BuildPlayerViewsSetupData(
        ILavaEventRunViewModelReadOnly model, IReadOnlyList<IPlayerViewData> current, ILavaEventRunProgressViewModelReadOnly? next, PlayerPosition[] positions)
    {
        // The last position is the middle of the step, where the player's bird is.
        var totalAvatars = Math.Min(current.Count, positions.Length - 1);
        if (totalAvatars <= 0)
            return [];
        var places = positions[..totalAvatars];
        var eliminated = next?.EliminatedParticipants ?? [];
        var isCrowded = current.Count > totalAvatars;
        List<PlayerViewSetupData> placement = [];
        Add([model.TotalParticipantsData[UserViewData.USER_ID]], [new(0, 0)]);
        if (next == null || !isCrowded || eliminated.Count == 0)
        {
            Add(WithoutPlayer(current), places);
            return placement;
        }
        // A crowded step shows as many birds as it has places. One of them is the player's, so one place stays empty.
        places = places[1..];
        var placesToRemove = eliminated.Count < PlayersToRemove ? 0 : Math.Min(PlayersToRemove, places.Length);
        Add(model.GetRemainingParticipantsViewDataAtStep(next, includeUser: false), places[..^placesToRemove]);
        Add(WithoutPlayer(eliminated.Select(id => model.TotalParticipantsData[id])), places[^placesToRemove..]);
        return placement;

        static IEnumerable<IPlayerViewData> WithoutPlayer(IEnumerable<IPlayerViewData> birds) => birds.Where(static bird => bird.Id != UserViewData.USER_ID);

        // Adds as many birds as there are places. The flag is only needed if some birds have no place: see SetProgressAsync.
        void Add(IEnumerable<IPlayerViewData> birds, PlayerPosition[] places) => placement.AddRange(birds.Zip(places, (bird, place) =>
            new PlayerViewSetupData(bird, new(place.ToVector2(), 0), IsRemove: isCrowded && eliminated.Contains(bird.Id))));
    }
}
