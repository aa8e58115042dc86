using Engine;
using Engine.Drawing;

namespace Gameplay.LevelFeature;

/// <summary>
/// Sets the colour of an effect to that of the arrow that causes it. Particles without <see cref="Particles.ColorOverLife"/> keep
/// their own.
/// </summary>
public sealed class ParticleSystemColor(params Particles[] particleSystems) : Component
{
    public void SetColor(Color color)
    {
        foreach (var particles in particleSystems)
            if (particles.ColorOverLife != null)
                particles.ColorOverLife = Gradient.Of(color, color);
    }
}
