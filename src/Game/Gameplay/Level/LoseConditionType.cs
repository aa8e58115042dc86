namespace Gameplay.Level;

/// <summary>What a level gives the player a limited amount of.</summary>
public enum LoseConditionType { Steps, Time, Stars }
