using Kesh.Services;

namespace LavaQuestEventUI;

/// <summary>Opens the lava quest's screens when there is news for the player.</summary>
public interface ILavaEventUIHelper : IService
{
    /// <summary>One of them is open.</summary>
    bool IsShowProgress { get; }

    bool IsNeedToShowProgress();

    /// <summary>Opens what is due. <see cref="IsShowProgress"/> tells when the player is through with it.</summary>
    void TryShowProgressAsync();

    // The home screen is there, or gone.
    void OnShownLobbyScreen();
    void OnHideLobbyScreen();
}

/// <summary>There is never any news, as there is no lava quest yet.</summary>
public sealed class LavaEventUIHelper : ILavaEventUIHelper
{
    public bool IsShowProgress => false;

    public bool IsNeedToShowProgress() => false;
    public void TryShowProgressAsync() { }
    public void OnShownLobbyScreen() { }
    public void OnHideLobbyScreen() { }
}
