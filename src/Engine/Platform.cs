using Engine.Saving;
using Engine.Sound;
using Engine.Windowing;

namespace Engine;

/// <summary>What the running game gets from outside. A test sets each of these.</summary>
public sealed record Platform
{
    /// <summary>The device's clock, for dates; frames count their own time.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public Random Random { get; init; } = new();

    /// <summary>Where the game may keep its files.</summary>
    public required string SaveFolder { get; init; }

    /// <summary>How they get there.</summary>
    public Func<string, ISaveFolder> OpenSaveFolder { get; init; } = static path => new SaveFolder(path);

    /// <inheritdoc cref="Notice.Ask"/>
    public Func<string, string[], int> Ask { get; init; } = Notice.Ask;

    /// <summary>Where the game's content lies.</summary>
    public string ContentFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>The codes of the player's languages, the one they like best first: "de-AT", "en".</summary>
    public IReadOnlyList<string> Languages { get; init; } = [];

    /// <summary>Whether the game is open to those who make it: they see and change things that aren't for players.</summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>Without one the game is silent, and everything else as usual.</summary>
    public Loudspeaker? Loudspeaker { get; init; }

    /// <summary>The folder of that name where this system's programs keep what belongs to the player.</summary>
    public static string UsualSaveFolder(string name) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), name);
}
