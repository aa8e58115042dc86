namespace Kesh.Services.Ui;

/// <summary>Stands on the root of a screen that comes and goes with a movement. Both calls tell when theirs is over.</summary>
public interface IWindowAnimator
{
    void Show(Action onFinished);
    void Hide(Action onFinished);
}
