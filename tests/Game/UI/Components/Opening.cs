using Driver;
using Kesh.Services;

namespace GameTests.UI.Components;

static class Opening
{
    /// <summary>Clicks on something, and tells which screen that opens. Nothing of the screen itself is needed.</summary>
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
