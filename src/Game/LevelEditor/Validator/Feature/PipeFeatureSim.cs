using Engine;
using Gameplay.LevelFeature;

namespace LevelEditor.Validator.Feature;

/// <summary>Turns arrows: the simulation asks it for its type and does that itself.</summary>
public sealed class PipeFeatureSim(Cell pos, PipeFeatureData.Type type) : ILevelFeatureSim
{
    public Cell Pos => pos;
    public PipeFeatureData.Type Type => type;
    public bool DestroysArrowOnEnter => false;
    public bool IsAlive => true;

    public bool OnArrowEnter(RiruvUim arrow) => false;

    public void OnArrowExitGrid(RiruvUim arrow) { }
}
