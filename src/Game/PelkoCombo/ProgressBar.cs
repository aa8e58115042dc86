using Engine;
using Engine.Interface;

namespace PelkoCombo;

/// <summary>Shows how far something has come, in the colour for that share.</summary>
public abstract class ProgressBar : UiComponent
{
    public Gradient Gradient { get; init; } = new();
    public Image[] Images { get; init; } = [];

    /// <param name="value">From 0 to 1.</param>
    public abstract void Report(float value);
}

/// <summary>Its images fill up one after the other.</summary>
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

/// <summary>All of its images fill up together.</summary>
public sealed class ParallelProgressBar : ProgressBar
{
    public override void Report(float value)
    {
        foreach (var image in Images)
            (image.FillAmount, image.Color) = (value, Gradient.Evaluate(value));
    }
}
