namespace UI.Components;

/// <summary>What a button is for, which gives it its colours.</summary>
public enum ColorStyleType { Normal, Blue, Green, Hard, SuperHard, Disable, Replay }
