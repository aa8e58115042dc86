using Engine;
using Engine.Drawing;

namespace Gameplay.LevelFeature;

/// <summary>Gives an effect the colour of whatever causes it.</summary>
public sealed class ParticleSystemColor(params Particles[] particleSystems) : Component
{
    public void SetColor(Color color)
    {
        foreach (var particles in particleSystems)
            if (particles.ColorOverLife != null)
                particles.ColorOverLife = Gradient.Of(color, color);
    }
}
