using Engine;
using Engine.Interface;
using Engine.Tweens;
using Look;
using Services;
using Services.Profile;

namespace LavaQuestEventUI.Components.EventInformation.Results;

/// <summary>
/// Shows the birds with whom the player shares the prize, in a circle around the player's, or that the player gets the whole
/// prize.
/// </summary>
public sealed class ShareRewardViewComponent : Component
{
    const string INSTANCE_NAME_FORMAT = "player_view_{0:0000}_{1}";

    /// <summary>
    /// The largest number of places on the circle. If there are more birds, the last place shows the number of those without a
    /// place.
    /// </summary>
    const int MaxPlaces = 7;

    const float Radius = 226, PlaceRadius = 58, MoreTextSize = 42;

    /// <summary>The angle between two neighbouring places on the circle, in radians.</summary>
    const float AngleStep = 48 * MathF.PI / 180;

    // In seconds.
    const float PopStep = 0.06f, PopSeconds = 0.25f;

    public required Func<PlayerViewComponent> PlayerViewTemplate { get; init; }
    public required UiComponent InstancesParent { get; init; }
    public required UiComponent ShareViewRoot { get; init; }
    public required UiComponent SingleWinnerViewRoot { get; init; }
    public required Text MessageLabel { get; init; }

    public void Init()
    {
        var model = ServiceLocator.LavaEventUI.GetRunViewModel(forceUpdate: false);
        var participants = model.GetRemainingParticipantsViewDataAtStep(model.Progress[^1], includeUser: false);
        (ShareViewRoot.Active, SingleWinnerViewRoot.Active) = (participants.Count > 0, participants.Count == 0);
        if (participants.Count > 0)
            SetupShareView(participants);
    }

    void SetupShareView(IReadOnlyList<IPlayerViewData> participants)
    {
        CreatePlayerViewInstances(participants);
        // The player is one of the winners too.
        MessageLabel.Say("Lava.Won.Birds", participants.Count + 1);
    }

    void CreatePlayerViewInstances(IReadOnlyList<IPlayerViewData> participants)
    {
        var places = Math.Min(participants.Count, MaxPlaces);
        var birds = participants.Count > MaxPlaces ? MaxPlaces - 1 : participants.Count;
        for (var i = 0; i < birds; i++)
        {
            var view = PlayerViewTemplate();
            view.Name = string.Format(INSTANCE_NAME_FORMAT, i, participants[i].Id);
            view.SetupPlayer(participants[i]);
            Show(view, i, places);
        }
        if (birds < participants.Count)
            Show(new RoundCard { Children = [new Heading($"+{participants.Count - birds}") { FontSize = MoreTextSize }] }, birds, places);
    }

    /// <summary>Adds a view to the circle. The places spread from the bottom to both sides, as the crown is at the top.</summary>
    void Show(UiComponent view, int place, int places)
    {
        var (sine, cosine) = MathF.SinCos((place - (places - 1) / 2f) * AngleStep);
        view.Place = Place.Centre(2 * PlaceRadius, 2 * PlaceRadius, Radius * sine, Radius * cosine);
        InstancesParent.Add(view);
        view.Transform.LocalScale = default;
        view.Transform.TweenScale(1, PopSeconds).Ease(Ease.OutBack).Delay(PopStep * (place + 1)).LinkTo(view);
    }
}
