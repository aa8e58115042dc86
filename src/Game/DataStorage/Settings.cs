using Kesh.Data;

namespace DataStorage;

/// <summary>
/// The player's settings for sound and vibration. The game uses these instead of the settings in the shared libraries.
/// </summary>
public sealed class Settings : PelkoSettings;
