using Engine;
using Engine.Interface;
using Engine.Tasks;
using Look;

namespace UI.Components;

/// <summary>A bubble above or below an element that explains it. It closes when the player presses anywhere or scrolls.</summary>
public abstract class Tooltip : Callout
{
    const float DefaultWidth = 480;

    readonly CanvasGroup _rootAlpha = new();
    NextPress? _press;

    private protected Tooltip() : this(new Bubble { Place = Place.Centre(DefaultWidth, Bubble.Height) }) { }

    Tooltip(Bubble content) : base(content)
    {
        Content = content;
        Active = false;
        Object.Add(_rootAlpha);
    }

    /// <summary>
    /// The distance from the middle of the target up to the bubble's pointer. If it is negative, or if there is no room above the
    /// target, the bubble is below the target.
    /// </summary>
    public float TargetVerticalPadding { get; set; } = 100;

    private protected Bubble Content { get; }

    public void DisableTooltip()
    {
        _rootAlpha.Alpha = 0;
        Active = false;
    }

    private protected async Task ShowOver(Transform target)
    {
        _rootAlpha.Alpha = 0;
        // The target may still move in this frame.
        await Wait.Frame(DisableToken);
        Follow(target, TargetVerticalPadding);
        _rootAlpha.Alpha = 1;
        _press = new();
    }

    protected override void OnFrame()
    {
        if (_rootAlpha.Alpha > 0 && (_press!.IsNow || App.Current.Input.Wheel != 0))
            DisableTooltip();
    }
}

/// <summary>A tooltip that is as wide as its text.</summary>
public sealed class TooltipText : Tooltip
{
    /// <summary>The total space on the left and right of the text.</summary>
    public float ContentHorizontalPadding { get; init; } = 100;

    /// <summary>Shows the text at the target. The tooltip must already be active.</summary>
    public void Setup(Transform target, string text)
    {
        Content.Label.Text = text;
        Content.Rect.Width = Content.Label.PreferredSize.X + ContentHorizontalPadding;
        ShowOver(target).Forget();
    }
}

/// <summary>A tooltip with up to two lines of text. Meant for new screens; the game doesn't use it yet.</summary>
public sealed class TooltipDoubleText : Tooltip
{
    /// <inheritdoc cref="TooltipText.Setup"/>
    public void Setup(Transform target, string? firstText, string? secondText)
    {
        string[] lines = [.. new[] { firstText, secondText }.OfType<string>().Where(static text => text.Length > 0)];
        Content.Label.Text = string.Join('\n', lines);
        Content.Place = Place.Bottom(BubblePointer.Height, Content.Rect.Width, Bubble.HeightOf(lines.Length));
        ShowOver(target).Forget();
    }
}
