using DataStorage;
using Engine;
using Kesh.Infrastructure.Core;
using Kesh.Services;
using Services;
using UI;

namespace Tools.Debug;

/// <summary>Checks what the player is doing. Some tools of the developers' menu work only in a level or at home.</summary>
static class Whereabouts
{
    /// <summary>Whether a level is being played that is neither won nor lost and isn't waiting for a revive.</summary>
    public static bool IsPlaying => Data.Gameplay.Core.IsLevelRunning && App.Current.World.Find<LevelController>() is { Playing: not null };

    public static bool IsAtHome =>
        LocalServiceContainer.IsReady() && Data.Gameplay.Core.GameMode == GameMode.Meta && ServiceLocator.UI.IsShown(ScreenNames.HomeScreen);

    /// <summary>Whether the player can be taken to another level.</summary>
    public static bool CanGoElsewhere => IsPlaying || IsAtHome;

    /// <summary>Whether this screen exists and the services that it needs are running.</summary>
    public static bool CanShow(string screenName) => App.Current.Catalogue.Has(screenName) && LocalServiceContainer.IsReady();
}
