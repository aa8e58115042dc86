namespace LevelEditor;

/// <summary>What shows the statistics of levels.</summary>
public abstract class AnalyticsDrawer;
