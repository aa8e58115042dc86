using Kesh.Data;

namespace DataStorage;

/// <summary>
/// The player's settings in <see cref="Data.Settings"/>: so far only those for music, sounds and vibration that every game has.
/// </summary>
public sealed class Settings : PelkoSettings;
