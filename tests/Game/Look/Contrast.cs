using Engine;
using Engine.Interface;
using Look;

namespace GameTests.Look;

/// <summary>
/// Computes the contrast between two colours as defined by the guidelines for accessible web content, from 1 to 21.
/// </summary>
static class Contrast
{
    /// <summary>The contrast that these guidelines require of texts.</summary>
    const float MinContrast = 4.5f;

    public static void AssertReadable(UiComponent page) =>
        Assert.All(page.Object.FindAll<Text>(), static text => AssertAtLeast(MinContrast, text.Color, Surface.Below(text).Color.Now, $"\"{text.Text}\""));

    public static void AssertAtLeast(float min, Color a, Color b, string what) =>
        Assert.True(Between(a, b) >= min, $"The contrast of {what} is {Between(a, b):F1}, and needs {min}: see the colours in content/tokens.json");

    public static float Between(Color a, Color b)
    {
        var (lighter, darker) = (Math.Max(Luminance(a), Luminance(b)), Math.Min(Luminance(a), Luminance(b)));
        return (lighter + 0.05f) / (darker + 0.05f);
    }

    static float Luminance(Color color) => 0.2126f * Linear(color.R) + 0.7152f * Linear(color.G) + 0.0722f * Linear(color.B);

    static float Linear(float channel) => channel <= 0.04045f ? channel / 12.92f : MathF.Pow((channel + 0.055f) / 1.055f, 2.4f);
}
