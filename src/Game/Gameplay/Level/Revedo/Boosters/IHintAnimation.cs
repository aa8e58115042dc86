namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Highlights an arrow for the player.</summary>
public interface IHintAnimation
{
    void Animate();
    void Reset();
}
