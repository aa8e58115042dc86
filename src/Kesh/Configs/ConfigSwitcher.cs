namespace Kesh.Configs;

/// <summary>
/// Chooses whether configurations come from local assets or from the publisher. The game always uses the publisher's.
/// </summary>
public static class ConfigSwitcher
{
    public static bool UseLocalConfig => false;
}
