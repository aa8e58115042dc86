namespace Gameplay.Tutorials;

/// <summary>Where the canvases of tutorials lie among those of the screens, which have no number.</summary>
static class TutorialLayers
{
    /// <summary>Over the board, through which the game screen lets one see. Popups cover it.</summary>
    public const int BelowScreens = -1;

    public const int AboveScreens = 1;
}
