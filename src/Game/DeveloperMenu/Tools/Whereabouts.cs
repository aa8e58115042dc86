using DataStorage;
using Engine;
using Kesh.Infrastructure.Core;
using Kesh.Services;
using Services;
using UI;

namespace Tools.Debug;

/// <summary>Where the player is: some tools of the developers' menu work only in certain places.</summary>
static class Whereabouts
{
    /// <summary>A level is in play: neither won nor lost, and without a question whether to go on.</summary>
    public static bool IsPlaying => Data.Gameplay.Core.IsLevelRunning && App.Current.World.Find<LevelController>() is { Playing: not null };

    public static bool IsAtHome =>
        LocalServiceContainer.IsReady() && Data.Gameplay.Core.GameMode == GameMode.Meta && ServiceLocator.UI.IsShown(ScreenNames.HomeScreen);

    /// <summary>A new level can be chosen.</summary>
    public static bool CanGoElsewhere => IsPlaying || IsAtHome;

    /// <summary>Whether this screen can be shown.</summary>
    public static bool Has(string screenName) => App.Current.Catalogue.Has(screenName) && LocalServiceContainer.IsReady();
}
