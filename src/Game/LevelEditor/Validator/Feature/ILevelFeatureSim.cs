using Engine;

namespace LevelEditor.Validator.Feature;

/// <summary>A feature on the simulated board.</summary>
public interface ILevelFeatureSim
{
    Cell Pos { get; }

    /// <summary>Called when an arrow reaches the feature; true if the arrow is stopped.</summary>
    bool OnArrowEnter(RiruvUim arrow);

    /// <summary>Called for every feature when an arrow has left the board.</summary>
    void OnArrowExitGrid(RiruvUim arrow);

    bool DestroysArrowOnEnter { get; }
    bool IsAlive { get; }
}
