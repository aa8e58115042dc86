namespace LevelEditor;

/// <summary>The base class for drawing the statistics of levels.</summary>
public abstract class AnalyticsDrawer;
