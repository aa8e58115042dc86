using Driver;
using Kesh.Services;

namespace GameTests.UI.Components;

static class Opening
{
    /// <summary>Runs a click, and returns the name of the screen that it opens, or null. Closes the screen again.</summary>
    public static string? ScreenOpenedBy(this GameDriver game, Action click)
    {
        string? opened = null;
        Service.UI.ScreenShownEvent += Note;
        click();
        game.Step();
        Service.UI.ScreenShownEvent -= Note;
        if (opened != null)
            Service.UI.Hide(opened);
        return opened;

        void Note(string screen) => opened = screen;
    }
}
