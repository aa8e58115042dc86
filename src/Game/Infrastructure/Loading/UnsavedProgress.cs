using Engine;
using Engine.Saving;
using PelkoKitWrapper.StandIn;
using UI.Popups;

namespace Infrastructure.Loading;

/// <summary>Keeps players from closing the game unaware that their progress can't be saved.</summary>
public static class UnsavedProgress
{
    const int TryAgain = 0, CloseAnyway = 1;

    /// <summary>Saves everything. While that fails, the player chooses: to try again, to close all the same, or to play on.</summary>
    public static bool MayQuit()
    {
        while (Save() is { } failure)
            if (Ask(failure) is var answer and not TryAgain)
                return answer == CloseAnyway;
        return true;
    }

    static SaveError? Save()
    {
        App.Current.Save();
        App.Current.FinishSaving();
        return App.Current.SaveFailure;
    }

    static int Ask(SaveError failure)
    {
        var (platform, texts) = (App.Current.Platform, LocalPublisher.Current.Texts);
        var text = $"{texts.Get(SaveErrorPopup.ReasonOf(failure))}\n{platform.SaveFolder}";
        return platform.Ask(text, [texts.Get("SaveError.TryAgain"), texts.Get("SaveError.CloseAnyway")]);
    }
}
