namespace Gameplay.Level;

/// <summary>The limit by which a level can be lost.</summary>
public enum LoseConditionType { Steps, Time, Stars }
