using Kesh.Services;

namespace Services.Ads;

/// <summary>Tells the player before the first advertisement that comes by itself. As none does, it says nothing yet.</summary>
public sealed class FirstAdsWarning : IService
{
    /// <summary>Over when the player has answered.</summary>
    public Task ShowNotification(bool isAdsReadyToShow, int currentLevel) => Task.CompletedTask;
}
