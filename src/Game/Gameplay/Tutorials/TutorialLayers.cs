namespace Gameplay.Tutorials;

/// <summary>The sorting orders of the tutorials' canvases. Those of the screens have 0.</summary>
static class TutorialLayers
{
    /// <summary>The order of hints over the board. Popups cover them; the game screen leaves them visible.</summary>
    public const int BelowScreens = -1;

    public const int AboveScreens = 1;
}
