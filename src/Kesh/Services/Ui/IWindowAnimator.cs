namespace Kesh.Services.Ui;

/// <summary>Stands on the root of a screen that comes and goes with a movement.</summary>
public interface IWindowAnimator
{
    /// <summary>Lets it come; once more when it comes to the front again.</summary>
    void Show(Action onFinished);

    void Hide(Action onFinished);
}
