using Engine.Saving;
using Engine.Sound;
using Engine.Windowing;

namespace Engine;

/// <summary>Everything that the game gets from its environment. Tests replace each of these.</summary>
public sealed record Platform
{
    /// <summary>The device's clock, used for dates. The time of frames comes from <see cref="Time"/>.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public Random Random { get; init; } = new();

    /// <summary>The folder for the game's own files.</summary>
    public required string SaveFolder { get; init; }

    /// <summary>Opens the save folder.</summary>
    public Func<string, ISaveFolder> OpenSaveFolder { get; init; } = static path => new SaveFolder(path);

    /// <inheritdoc cref="Notice.Ask"/>
    public Func<string, string[], int> Ask { get; init; } = Notice.Ask;

    /// <summary>The folder with the game's content. A change applies to the game that replaces this one.</summary>
    public string ContentFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>The codes of the player's preferred languages, such as "de-AT" or "en", the favourite first.</summary>
    public IReadOnlyList<string> Languages { get; init; } = [];

    /// <summary>
    /// Whether the tools for developers are available, which show and change things that aren't meant for players.
    /// </summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>The audio output; null for a silent game.</summary>
    public Loudspeaker? Loudspeaker { get; init; }

    /// <summary>
    /// Returns the path of the folder of this name in the place where the operating system keeps user data. It may not exist yet.
    /// </summary>
    public static string DefaultSaveFolder(string name) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), name);
}
