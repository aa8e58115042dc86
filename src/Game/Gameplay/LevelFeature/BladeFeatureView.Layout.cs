using Engine;
using Engine.Assets;
using Engine.Clips;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.Monobehaviors;
using Kesh.Services;
using Look;

namespace Gameplay.LevelFeature;

[Template("Features/BladeFeatureView.prefab")]
[Template("Features/EditorBladeFeatureView.prefab")]
public sealed partial class BladeFeatureView
{
    const float TurnSeconds = 1;
    const float HeatSeconds = 0.2f, CoolSeconds = 0.8f;

    /// <summary>The indexes of the colours of both parts in the tokens.</summary>
    const int LightPart = 0, DarkPart = 1;

    readonly Clip _turn;
    readonly StateMachine _animator;
    readonly BladeFeatureAnimation _featureAnimation;

    public BladeFeatureView()
    {
        Object.Add(new PoolItemDefault());
        var shaken = Object.Add(new SceneObject("Shaken"));
        _featureAnimation = Object.Add(new BladeFeatureAnimation { AnimationRoot = shaken.Transform, FxRoot = Transform });
        shaken.Transform.LocalEuler = BoardPose.LyingFlat;

        var turning = shaken.Add(new SceneObject("Turning"));
        var lightPart = Add(FeatureShapes.BladeLight);
        var darkPart = Add(FeatureShapes.BladeDark);
        lightPart.Object.Add(new BoardColorToggleTheme(ThemeColorOf(LightPart), color => lightPart.Color = color));
        darkPart.Object.Add(new BoardColorToggleTheme(ThemeColorOf(DarkPart), color => darkPart.Color = color));
        // The glow is drawn over the steel.
        var hotLightPart = Add(FeatureShapes.BladeLight);
        var hotDarkPart = Add(FeatureShapes.BladeDark);

        _turn = new Clip("Turn", TurnSeconds) { Loops = true }.Turn(turning.Transform, (0, 0, Ease.Linear), (TurnSeconds, 360, Ease.Linear));
        _animator = Object.Add(new StateMachine
        {
            States =
            [
                new State("Resting").On(Rotate, "Turning"),
                new State("Turning", _turn).On(Rest, "Resting"),
                new State("Cold", new Clip("Rest", CoolSeconds).Number(ShowHeat, (0, 0))) { Layer = 1 }.On(Heat, "Hot"),
                new State("Hot", new Clip("Heat", HeatSeconds).Number(ShowHeat, (0, 0), (HeatSeconds, 1))) { Layer = 1 }.On(Cool, "Cooling"),
                new State("Cooling", new Clip("Cool", CoolSeconds).Number(ShowHeat, (0, 1), (CoolSeconds, 0))) { Layer = 1 }.On(Heat, "Hot").Then("Cold"),
            ],
        });

        SpriteRenderer Add(Shape shape)
        {
            var sprite = new SpriteRenderer { Shape = shape, SortingOrder = BoardLayers.Feature };
            turning.Add(sprite.Object);
            return sprite;
        }

        void ShowHeat(float heat)
        {
            hotLightPart.Color = ((Color)Token("hot")[LightPart]).WithAlpha(heat);
            hotDarkPart.Color = ((Color)Token("hot")[DarkPart]).WithAlpha(heat);
        }

        static ThemeColor ThemeColorOf(int part) => new(Token("dark")[part], Token("light")[part]);

        static DesignToken Token(string name) => DesignToken.At("feature.blade")[name];
    }
}
