using System.Globalization;
using Engine.Interface;

namespace UI.Components;

/// <summary>Shows a progress from 0 to 1. Meant for new screens; the game doesn't use it yet.</summary>
public abstract class ProgressBarComponent : UiComponent
{
    public event Action<float>? OnChangedProgress;

    /// <summary>Raised instead of <see cref="OnChangedProgress"/> when the progress reaches 1.</summary>
    public event Action? OnCompleted;

    public void SetProgress(float progress)
    {
        UpdateProgressView(progress);
        if (progress >= 1)
            OnCompleted?.Invoke();
        else
            OnChangedProgress?.Invoke(progress);
    }

    protected abstract void UpdateProgressView(float progress);
}

/// <summary>Fills an image up to the progress. The game doesn't use it yet.</summary>
public sealed class ProgressBarImageFillComponent(Image image) : ProgressBarComponent
{
    protected override void UpdateProgressView(float progress) => image.FillAmount = progress;
}

/// <summary>Writes the progress in percent. The game doesn't use it yet.</summary>
public sealed class ProgressBarLabelComponent(Label label) : ProgressBarComponent
{
    public string Format { get; init; } = "{0:F0}";

    protected override void UpdateProgressView(float progress) =>
        label.Text = string.Format(CultureInfo.InvariantCulture, Format, progress * 100);
}

/// <summary>
/// Passes the progress on to several bars, each of which raises its own events. The game doesn't use it yet.
/// </summary>
public sealed class ChainedProgressBarComponent(params ProgressBarComponent[] chainedBars) : ProgressBarComponent
{
    protected override void UpdateProgressView(float progress)
    {
        foreach (var bar in chainedBars)
            bar.SetProgress(progress);
    }
}
