namespace LevelEditor;

/// <summary>
/// Reads the project's lists of planned levels, from which tools/levels generates all boards but those made by hand.
/// </summary>
public static class LevelPlan
{
    /// <summary>The word in the line of a level whose board is made by hand.</summary>
    public const string Drawn = "drawn";

    static readonly string[] Lists = ["tools/levels/campaign.txt", "tools/levels/golden-pool.txt"];

    /// <summary>Returns the words of a line, without its comment.</summary>
    public static string[] Split(string line) => line.Split('#')[0].Split(default(char[]), StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Returns a sentence, with a space before it, on what brings a saved level into the game or keeps it there. Empty if nothing is
    /// left to do, or if the folder isn't that of the game's levels.
    /// </summary>
    public static string Advise(LevelFolder folder, string name)
    {
        if (folder.Project is not { } project || !Array.TrueForAll(Lists, list => File.Exists(Path.Combine(project, list))))
            return "";
        foreach (var list in Lists)
            if (File.ReadLines(Path.Combine(project, list)).Select(Split).FirstOrDefault(words => words.Length > 0 && words[0] == name) is { } line)
                return line.Contains(Drawn) ? "" : $" To keep it, write \"{Drawn}\" into its line in {list}.";
        return $" To bring it into the game, give it a line with \"{Drawn}\" in {Lists[0]}, and generate the levels: see README.md.";
    }
}
