using System.Numerics;
using Engine.Interface;
using Look;

namespace LavaQuestEventUI.Components.EventInformation;

/// <summary>
/// A rule of the quest with an illustration above it. In a wide window, the illustration has no background of its own: it lies on
/// the river behind all rules.
/// </summary>
sealed class RuleComponent : UiComponent
{
    public static readonly Vector2 Size = new(1000, IllustrationHeight + TextHeight);

    const float IllustrationHeight = 324, TextHeight = 124, Radius = 48, Sides = 40;
    const float TextSize = 50, WideTextSize = 46, WideCardWidth = 760;

    /// <summary>
    /// The vertical offsets of the text's card and of the illustration from the rule's middle, in a wide window. They count downwards.
    /// </summary>
    const float WideCardY = 250, WideIllustrationY = -20;

    /// <summary>The width that an illustration needs in a wide window, in canvas units. If there is less room, it shrinks.</summary>
    const float WideRoom = 1060;

    readonly UiComponent _card, _background, _illustration;
    readonly Text _rule;

    /// <param name="background">The background of the illustration, which is hidden in a wide window. Its first element fills
    /// it.</param>
    public RuleComponent(Text rule, UiComponent[] background, UiComponent[] illustration)
    {
        _rule = rule;
        rule.Place = Place.BottomBar(TextHeight, sides: Sides);
        background[0].Place = Place.TopBar(IllustrationHeight);
        Add(
            _card = new Card { Radius = Radius, Children = [_background = new Area { With = [new Mask { CornerRadius = Radius }], Children = background }, rule] },
            _illustration = new Area { Children = illustration });
    }

    /// <summary>Arranges the rule for the shape of the window.</summary>
    /// <param name="room">The width that the rule can take in a wide window.</param>
    public void Arrange(bool isWide, float room)
    {
        _background.Active = !isWide;
        _rule.FontSize = isWide ? WideTextSize : TextSize;
        _card.Place = isWide ? Place.Centre(MathF.Min(WideCardWidth, room - Sides), TextHeight, y: WideCardY) : Place.Fill();
        _illustration.Place = isWide ? Place.Centre(Size.X, IllustrationHeight, y: WideIllustrationY) : Place.TopBar(IllustrationHeight);
        _illustration.Transform.LocalScale = new(isWide ? MathF.Min(room / WideRoom, 1) : 1);
    }
}
