using Engine;

namespace LevelEditor.Validator.Feature;

/// <summary>A feature on the simulated board.</summary>
public interface ILevelFeatureSim
{
    Cell Pos { get; }

    /// <summary>True stops the arrow here.</summary>
    bool OnArrowEnter(RiruvUim arrow);

    /// <summary>An arrow has left the board, wherever.</summary>
    void OnArrowExitGrid(RiruvUim arrow);

    bool DestroysArrowOnEnter { get; }
    bool IsAlive { get; }
}
