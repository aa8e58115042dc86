namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Draws the player's attention to an arrow.</summary>
public interface IHintAnimation
{
    void Animate();
    void Reset();
}
