using System.Globalization;
using Engine.Interface;

namespace UI.Components;

/// <summary>Shows how far something has come, from 0 to 1.</summary>
public abstract class ProgressBarComponent : UiComponent
{
    public event Action<float>? OnChangedProgress;

    /// <summary>Raised in place of the change when it has come all the way.</summary>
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

/// <summary>Fills an image.</summary>
public sealed class ProgressBarImageFillComponent(Image image) : ProgressBarComponent
{
    protected override void UpdateProgressView(float progress) => image.FillAmount = progress;
}

/// <summary>Writes the progress in percent.</summary>
public sealed class ProgressBarLabelComponent(Label label) : ProgressBarComponent
{
    public string Format { get; init; } = "{0:F0}";

    protected override void UpdateProgressView(float progress) =>
        label.Text = string.Format(CultureInfo.InvariantCulture, Format, progress * 100);
}

/// <summary>Hands the progress on to several bars, each of which tells of it itself.</summary>
public sealed class ChainedProgressBarComponent(params ProgressBarComponent[] chainedBars) : ProgressBarComponent
{
    protected override void UpdateProgressView(float progress)
    {
        foreach (var bar in chainedBars)
            bar.SetProgress(progress);
    }
}
