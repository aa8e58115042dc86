using System.Numerics;
using Engine.Interface;
using Look;

namespace LavaQuestEventUI.Components.EventInformation;

/// <summary>
/// A rule of the quest with a small scene above it. In a wide window, the scene has no background of its own: it lies on the
/// river behind all rules.
/// </summary>
sealed class RuleComponent : UiComponent
{
    public static readonly Vector2 Size = new(1000, SceneHeight + TextHeight);

    const float SceneHeight = 324, TextHeight = 124, Radius = 48, Sides = 40;
    const float TextSize = 50, WideTextSize = 46, WideCardWidth = 760;

    /// <summary>The width that a scene needs in a wide window, in canvas units. If there is less room, it shrinks.</summary>
    const float WideRoom = 1060;

    readonly UiComponent _card, _ground, _scene;
    readonly Text _rule;

    /// <param name="ground">The background of the scene, which is hidden in a wide window. Its first element fills the scene.</param>
    public RuleComponent(Text rule, UiComponent[] ground, UiComponent[] scene)
    {
        _rule = rule;
        rule.Place = Place.BottomBar(TextHeight, sides: Sides);
        ground[0].Place = Place.TopBar(SceneHeight);
        Add(
            _card = new Card { Radius = Radius, Children = [_ground = new Area { With = [new Mask { CornerRadius = Radius }], Children = ground }, rule] },
            _scene = new Area { Children = scene });
    }

    /// <summary>Arranges the rule for the shape of the window.</summary>
    /// <param name="room">The width that the rule can take in a wide window.</param>
    public void Arrange(bool isWide, float room)
    {
        _ground.Active = !isWide;
        _rule.FontSize = isWide ? WideTextSize : TextSize;
        _card.Place = isWide ? Place.Centre(MathF.Min(WideCardWidth, room - Sides), TextHeight, y: 250) : Place.Fill();
        _scene.Place = isWide ? Place.Centre(Size.X, SceneHeight, y: -20) : Place.TopBar(SceneHeight);
        _scene.Transform.LocalScale = new(isWide ? MathF.Min(room / WideRoom, 1) : 1);
    }
}
