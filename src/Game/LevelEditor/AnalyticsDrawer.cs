namespace LevelEditor;

/// <summary>The base of whatever draws the statistics of levels.</summary>
public abstract class AnalyticsDrawer;
