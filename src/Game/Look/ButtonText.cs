using Engine;
using Engine.Interface;

namespace Look;

/// <summary>Words on a coloured button, as large as fits its height.</summary>
public sealed class ButtonText(string text = "") : Text(text, TextStyles.Heading)
{
    // They grow with their button, but less than it does.
    const float Least = 20, ShareOfHeight = 0.22f;

    /// <summary>Below 1 for words that matter less than the others.</summary>
    public float Scale { get; init; } = 1;

    internal static float SizeOn(Component child) =>
        Least + ShareOfHeight * (child.Object.FindAbove<PillButton>()?.Rect.Height ?? PillButton.Medium.Y);

    protected override void OnCreated() => FontSize = Scale * SizeOn(this);
}

/// <summary>A sign or a picture beside such words.</summary>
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

    /// <summary>Words and signs turn pale with their button; a coin has to do so by itself.</summary>
    void FadeOn(PillButton button) => Color = Color.WithAlpha(button.Interactable || Picture is not { HasOwnColors: true } ? 1 : Dimmed);
}
