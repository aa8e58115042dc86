namespace Look;

/// <summary>The purpose of a button, which determines its colours.</summary>
public enum ColorStyleType { Normal, Blue, Green, Hard, SuperHard, Disable, Replay }
