namespace Gameplay.Level.Revedo.View;

/// <summary>Whether an arrow is put together from pictures, cell by cell, or drawn as one line.</summary>
public enum ArrowViewType { Sprite, LineRenderer }
