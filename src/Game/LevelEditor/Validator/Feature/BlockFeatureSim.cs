using Engine;

namespace LevelEditor.Validator.Feature;

/// <summary>
/// Simulates a block, which stops arrows until it has lost its last life. It loses one for each arrow that hits it or leaves the
/// board.
/// </summary>
public sealed class BlockFeatureSim(Cell pos, int lives) : ILevelFeatureSim
{
    readonly HashSet<int> _damagedByArrow = [];
    int _lives = lives;

    public Cell Pos => pos;
    public bool DestroysArrowOnEnter => false;
    public bool IsAlive => _lives > 0;

    /// <summary>Returns whether the block stops the arrow. The arrow that takes its last life passes.</summary>
    public bool OnArrowEnter(RiruvUim arrow)
    {
        DamageOnce(arrow);
        return IsAlive;
    }

    public void OnArrowExitGrid(RiruvUim arrow) => DamageOnce(arrow);

    void DamageOnce(RiruvUim arrow)
    {
        if (_damagedByArrow.Add(arrow.id))
            _lives--;
    }
}
