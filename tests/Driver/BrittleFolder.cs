using Engine.Saving;

namespace Driver;

/// <summary>
/// A disk in memory that breaks when the given number of steps is used up. A file half written and a file moved though the
/// call fails are steps of their own.
/// </summary>
public sealed class BrittleFolder : ISaveFolder
{
    public Dictionary<string, byte[]> Files { get; init; } = [];

    public int StepsLeft { get; set; } = int.MaxValue;

    /// <summary>The file that this user may not read.</summary>
    public string? Denied { get; init; }

    public bool Has(string name) => Files.ContainsKey(name);

    public byte[] Read(string name) => name == Denied ? throw new UnauthorizedAccessException() : Files[name];

    public void Write(string name, byte[] content)
    {
        Files[name] = [];
        Step();
        Files[name] = content[..(content.Length / 2)];
        Step();
        Files[name] = content;
        Step();
    }

    public void Move(string from, string to)
    {
        Step();
        Files.Remove(from, out var content);
        Files[to] = content!;
        Step();
    }

    void Step()
    {
        if (StepsLeft-- <= 0)
            throw new IOException("The disk is full");
    }
}
