namespace Gameplay.Tutorials;

/// <summary>The sorting orders of the tutorials' canvases. Those of the screens have 0.</summary>
static class TutorialLayers
{
    /// <summary>The order of hints that cover the board, which is visible through the game screen, but not popups.</summary>
    public const int BelowScreens = -1;

    public const int AboveScreens = 1;
}
