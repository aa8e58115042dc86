namespace Kesh.Services.Ui;

/// <summary>Animates how a screen appears and disappears. It belongs on the root of the screen.</summary>
public interface IWindowAnimator
{
    /// <summary>Animates the screen when it appears, and also when it returns to the front.</summary>
    /// <param name="onFinished">
    /// Initialises a new screen. Despite its name, most animations call it before they start, so that the player needn't wait.
    /// </param>
    void Show(Action onFinished);

    void Hide(Action onFinished);
}
