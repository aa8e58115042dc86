using Services;
using Services.Profile;
using UI.Components.BaseUIComponent;

namespace LavaQuestEventUI.Components;

/// <summary>What is seen where somebody has fallen into the lava.</summary>
public sealed class DrownPlayerViewComponent : UIElement
{
    /// <summary>The bird, where it can still be seen.</summary>
    public PlayerViewComponent? PlayerView { get; init; }

    /// <summary>It is the player's own.</summary>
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
