namespace LevelEditor;

/// <summary>The base class for drawing the statistics of levels. Nothing extends it yet.</summary>
public abstract class AnalyticsDrawer;
