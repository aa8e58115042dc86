using Engine;

namespace LevelEditor.Validator.Feature;

/// <summary>Simulates a blade, which destroys every arrow that reaches it.</summary>
public sealed class BladeFeatureSim(Cell pos) : ILevelFeatureSim
{
    public Cell Pos => pos;
    public bool DestroysArrowOnEnter => true;
    public bool IsAlive => true;

    /// <summary>Returns false, as the blade doesn't stop the arrow, but destroys it.</summary>
    public bool OnArrowEnter(RiruvUim arrow) => false;

    public void OnArrowExitGrid(RiruvUim arrow) { }
}
