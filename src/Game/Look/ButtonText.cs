using Engine;
using Engine.Interface;

namespace Look;

/// <summary>The text on a <see cref="PillButton"/>. Its font size depends on the height of the button.</summary>
public sealed class ButtonText(string text = "") : Text(text, TextStyles.Heading)
{
    // The font size is this minimum size plus a share of the button's height.
    const float MinSize = 20, ShareOfHeight = 0.22f;

    /// <summary>The factor for the font size; below 1 for less important text.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>
    /// Returns the font size for the button that a component is on, or for a medium one if it isn't on any.
    /// </summary>
    internal static float SizeOn(Component child) =>
        MinSize + ShareOfHeight * (child.Object.FindAbove<PillButton>()?.Rect.Height ?? PillButton.Medium.Y);

    protected override void OnCreated() => FontSize = Scale * SizeOn(this);
}

/// <summary>An icon beside the text on a <see cref="PillButton"/>.</summary>
public sealed class ButtonIcon(string name) : Icon(name)
{
    const float ShareOfText = 1.1f;

    protected override void OnCreated()
    {
        Place = Place.Centre(ShareOfText * ButtonText.SizeOn(this), ShareOfText * ButtonText.SizeOn(this));
        if (Object.FindAbove<PillButton>() is not { } button)
            return;
        button.StateChanged += () => FadeOn(button);
        FadeOn(button);
    }

    /// <summary>
    /// Dims an icon with colours of its own while the button is disabled. Texts and other icons take their colours from the
    /// button.
    /// </summary>
    void FadeOn(PillButton button) => Color = Color.WithAlpha(button.Interactable || Picture is not { HasOwnColors: true } ? 1 : Dimmed);
}
