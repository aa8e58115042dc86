using Services;
using Services.Profile;
using UI.Components.BaseUIComponent;

namespace LavaQuestEventUI.Components;

/// <summary>Shows where a bird has fallen into the lava.</summary>
public sealed class DrownPlayerViewComponent : UIElement
{
    /// <summary>The view of the bird; null if only the lava around it is shown.</summary>
    public PlayerViewComponent? PlayerView { get; init; }

    /// <summary>Whether to show the player's own bird.</summary>
    public bool UseUserViewData { get; init; }

    public Task ShowPlayerAsync(IPlayerViewData data)
    {
        SetupPlayer(data);
        return ShowAsync(immediately: false);
    }

    public void SetupPlayer(IPlayerViewData data) => PlayerView?.SetupPlayer(data);

    protected override Task InitializeProcessAsync(CancellationToken cancellationToken)
    {
        if (UseUserViewData)
            SetupPlayer(ServiceLocator.ProfileDisplay.GetUserViewData());
        return Task.CompletedTask;
    }
}
