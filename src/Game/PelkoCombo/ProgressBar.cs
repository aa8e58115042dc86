using Engine;
using Engine.Interface;

namespace PelkoCombo;

/// <summary>
/// A progress bar whose colour depends on the progress. Meant for new views of the combo; the game doesn't use it yet.
/// </summary>
public abstract class ProgressBar : UiComponent
{
    public Gradient Gradient { get; init; } = new();
    public Image[] Images { get; init; } = [];

    /// <param name="value">The progress, from 0 to 1.</param>
    public abstract void Report(float value);
}

/// <summary>A progress bar that fills its images one after the other. The game doesn't use it yet.</summary>
public sealed class CompositeProgressBar : ProgressBar
{
    ProgressPart[] _parts = [];

    protected override void OnCreated() =>
        _parts = [.. Images.Select((image, index) => new ProgressPart((float)index / Images.Length, (index + 1f) / Images.Length, image))];

    public override void Report(float value)
    {
        foreach (var part in _parts)
            (part.View.FillAmount, part.View.Color) = (part.ShareOf(value), Gradient.Evaluate(value));
    }

    readonly record struct ProgressPart(float Start, float End, Image View)
    {
        public float ShareOf(float value) => End > Start ? Math.Clamp((value - Start) / (End - Start), 0, 1) : 0;
    }
}

/// <summary>A progress bar that fills all of its images at the same time. The game doesn't use it yet.</summary>
public sealed class ParallelProgressBar : ProgressBar
{
    public override void Report(float value)
    {
        foreach (var image in Images)
            (image.FillAmount, image.Color) = (value, Gradient.Evaluate(value));
    }
}
