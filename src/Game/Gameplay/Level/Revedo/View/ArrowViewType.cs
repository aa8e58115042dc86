namespace Gameplay.Level.Revedo.View;

/// <summary>How arrows are drawn: as a chain of sprites, one for each cell, or as one line.</summary>
public enum ArrowViewType { Sprite, LineRenderer }
