using DataStorage;
using Engine.Interface;
using Look;

namespace UI.Components;

/// <summary>
/// Gives the button on the same object the colours of <see cref="ColorStyle"/>, and its text the colour of
/// <see cref="TextStyle"/> unless that is Normal.
/// </summary>
public sealed class ButtonStyleComponent : UiComponent
{
    public ColorStyleType ColorStyle { get; set => Change(ref field, value); }
    public ColorStyleType TextStyle { get; set => Change(ref field, value); }

    /// <summary>Shows these styles until the component is enabled again, which restores its own.</summary>
    public void SetUp(ColorStyleType colorStyle, ColorStyleType textStyle = ColorStyleType.Normal)
    {
        if (!Data.IsReady() || Data.Configs.Animations?.RoadMapAnimation is not { } styles)
            return;
        // The settings of the road map hold the colours of all buttons.
        var button = styles.GetStyleDataByType(colorStyle);
        var text = styles.GetStyleDataByType(textStyle == ColorStyleType.Normal ? colorStyle : textStyle);
        Get<PillButton>()!.Colors = new(button.NormalColor, button.ShadowColor, text.TextColor);
    }

    // Meant for callers that know a style only by its name. The game doesn't use them yet.
    public void SetBackgroundStyle(string name) => ColorStyle = Enum.Parse<ColorStyleType>(name);
    public void SetTextStyle(string name) => TextStyle = Enum.Parse<ColorStyleType>(name);

    protected override void OnEnabled() => SetUp(ColorStyle, TextStyle);

    void Change(ref ColorStyleType field, ColorStyleType value)
    {
        if (field == value)
            return;
        field = value;
        if (IsRunning)
            SetUp(ColorStyle, TextStyle);
    }
}
