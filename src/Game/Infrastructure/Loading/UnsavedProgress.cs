using Engine;
using Engine.Saving;
using PelkoKitWrapper.StandIn;
using UI.Popups;

namespace Infrastructure.Loading;

/// <summary>Warns players who close the game while their progress can't be saved.</summary>
public static class UnsavedProgress
{
    const int TryAgain = 0, CloseAnyway = 2;

    /// <summary>
    /// Saves all progress; true if the game can close. If saving fails, asks the player to try again, to close anyway or to keep
    /// playing.
    /// </summary>
    public static bool MayQuit()
    {
        while (Save() is { } failure)
        {
            var answer = Ask(failure);
            if (answer != TryAgain)
                return answer == CloseAnyway;
        }
        return true;
    }

    static SaveError? Save()
    {
        App.Current.Save();
        App.Current.FinishSaving();
        return App.Current.SaveFailure;
    }

    /// <summary>Returns the index of the player's answer, or -1 if they close the question, which also means to keep playing.</summary>
    static int Ask(SaveError failure)
    {
        var (platform, texts) = (App.Current.Platform, LocalPublisher.Current.Texts);
        var text = $"{texts.Get(SaveErrorPopup.ReasonOf(failure))}\n{platform.SaveFolder}";
        return platform.Ask(text, [texts.Get("SaveError.TryAgain"), texts.Get("Confirm.KeepPlaying"), texts.Get("SaveError.CloseAnyway")]);
    }
}
