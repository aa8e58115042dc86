namespace DynamicDebugMenu;

/// <summary>What the developers' menu is made of.</summary>
public sealed class DebugItemsConfig;
