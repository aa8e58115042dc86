using Kesh.Data;

namespace DataStorage;

/// <summary>What the player hears and feels. The game reads and writes these, never the maker's own.</summary>
public sealed class Settings : PelkoSettings;
