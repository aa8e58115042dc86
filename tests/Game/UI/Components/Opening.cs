using Driver;
using Kesh.Services;
using Kesh.Services.Ui;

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

    /// <summary>Puts an empty screen wherever the game has none yet.</summary>
    public static GameDriver WithEmptyScreens(this GameDriver game, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            if (!game.App.Catalogue.Has(key))
                game.App.Catalogue.RegisterTemplate(key, () => new EmptyScreen());
        return game;
    }

    sealed class EmptyScreen : BaseScreen
    {
    }
}
