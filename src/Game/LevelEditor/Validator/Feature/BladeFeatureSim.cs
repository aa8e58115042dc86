using Engine;

namespace LevelEditor.Validator.Feature;

/// <summary>Cuts up every arrow that comes.</summary>
public sealed class BladeFeatureSim(Cell pos) : ILevelFeatureSim
{
    public Cell Pos => pos;
    public bool DestroysArrowOnEnter => true;
    public bool IsAlive => true;

    public bool OnArrowEnter(RiruvUim arrow) => false;

    public void OnArrowExitGrid(RiruvUim arrow) { }
}
