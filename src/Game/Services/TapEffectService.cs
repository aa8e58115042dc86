using System.Numerics;
using DataStorage;
using Engine.Tasks;
using Kesh.Services;

namespace Services;

/// <summary>Shows an effect where the player has tapped the board.</summary>
public sealed class TapEffectService : IService
{
    public void ShowEffect(Vector3 position)
    {
        if (Data.Configs.Start.UseTapEffect)
            Show(position).Forget();
    }

    static async Task Show(Vector3 position)
    {
        var effects = Data.Configs.Visual.EffectsData;
        if (await ServiceLocator.Pool.SpawnObject(effects.Tap, position: position) is not { } effect)
            return;
        // The effect shrinks when the camera zooms in, so that the player always sees it at the same size.
        var scale = new Vector3(effects.ZoomCurve.Evaluate(Data.Gameplay.ZoomNormalized));
        foreach (var child in effect.GetSceneObject().Children)
            child.Transform.LocalScale = scale;
    }
}
