using DataStorage;
using Look;
using Services;

namespace UI.Components;

/// <summary>Opens the pause screen, unless a tutorial needs the player's attention.</summary>
public sealed class PauseButton() : SquareButton("pause")
{
    public void Init() => Clicked += OnClicked;
    public void DeInit() => Clicked -= OnClicked;

    static void OnClicked()
    {
        if (Data.Gameplay.Core.Tutorial?.IsPauseAvailable() ?? true)
            ServiceLocator.UI.Show(ScreenNames.PauseScreen2);
    }
}
