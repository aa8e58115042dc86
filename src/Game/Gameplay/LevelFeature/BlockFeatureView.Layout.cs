using Common;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Text;
using Gameplay.Monobehaviors;
using Kesh.Services;
using Look;

namespace Gameplay.LevelFeature;

[Template("Features/BlockFeatureView.prefab")]
[Template("Features/EditorBlockFeatureView.prefab")]
public sealed partial class BlockFeatureView
{
    const float NumberSize = 0.44f;

    readonly WorldLabel _text;
    readonly SpriteAtlasRadialComponent _spriteRadialComponent;
    readonly BlockFeatureAnimation _blockFeatureAnimation;

    public BlockFeatureView()
    {
        Object.Add(new PoolItemDefault());
        var shaken = Object.Add(new SceneObject("Shaken"));
        _blockFeatureAnimation = Object.Add(new BlockFeatureAnimation { AnimationRoot = shaken.Transform, FxRoot = Transform });

        var flat = shaken.Add(new SceneObject("Flat"));
        flat.Transform.LocalEuler = BoardPose.LyingFlat;
        Add(FeatureShapes.Block, Color(1));
        Add(FeatureShapes.BlockTop, Color(0));
        _spriteRadialComponent = Add(FeatureShapes.BlockRing, Color(2)).Object.Add(new SpriteAtlasRadialComponent());
        _text = new WorldLabel { Style = new(NumberSize, NumberSize, FontWeight.Bold), SortingOrder = BoardLayers.Feature };
        _text.Object.Add(new BoardColorToggleTheme(Color(3), color => _text.Color = color));
        flat.Add(_text.Object);

        SpriteRenderer Add(Shape shape, ThemeColor color)
        {
            var sprite = new SpriteRenderer { Shape = shape, SortingOrder = BoardLayers.Feature };
            sprite.Object.Add(new BoardColorToggleTheme(color, now => sprite.Color = now));
            flat.Add(sprite.Object);
            return sprite;
        }
    }

    /// <summary>
    /// Returns the colour of a part of the block: 0 is its upper half, 1 its lower half, 2 the ring, and 3 the number.
    /// </summary>
    internal static ThemeColor Color(int part)
    {
        var block = DesignToken.At("feature.block");
        return new(block["dark"][part], block["light"][part]);
    }
}
