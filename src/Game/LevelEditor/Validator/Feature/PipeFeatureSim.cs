using Engine;
using Gameplay.LevelFeature;

namespace LevelEditor.Validator.Feature;

/// <summary>Holds a pipe's type. The simulation itself turns the arrows that reach the pipe.</summary>
public sealed class PipeFeatureSim(Cell pos, PipeFeatureData.Type type) : ILevelFeatureSim
{
    public Cell Pos => pos;
    public PipeFeatureData.Type Type => type;
    public bool DestroysArrowOnEnter => false;
    public bool IsAlive => true;

    public bool OnArrowEnter(RiruvUim arrow) => false;

    public void OnArrowExitGrid(RiruvUim arrow) { }
}
