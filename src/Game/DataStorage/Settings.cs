using Kesh.Data;

namespace DataStorage;

/// <summary>What the player hears and feels. The game uses these, never those of the shared libraries.</summary>
public sealed class Settings : PelkoSettings;
