namespace Kesh.Configs;

/// <summary>Whether configurations come from their assets instead of from the publisher. In the game they never do.</summary>
public static class ConfigSwitcher
{
    public static bool UseLocalConfig => false;
}
