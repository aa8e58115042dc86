using Engine.Saving;

namespace Driver;

/// <summary>
/// An in-memory save folder that throws after a given number of steps. A failed write leaves the file empty, half written or
/// complete, and a failed move can have moved the file. Several stores can write at the same time.
/// </summary>
public sealed class BrittleFolder : ISaveFolder
{
    readonly Lock _lock = new();

    public Dictionary<string, byte[]> Files { get; init; } = [];

    /// <summary>The number of steps that still succeed. A write takes three, and a move two.</summary>
    public int StepsLeft { get; set; } = int.MaxValue;

    /// <summary>The name of a file that throws an access error when it is read.</summary>
    public string? Denied { get; init; }

    /// <summary>Keeps all threads but this one waiting until the result is disposed of, as a busy disk does.</summary>
    public Lock.Scope Occupy() => _lock.EnterScope();

    public bool Has(string name)
    {
        lock (_lock)
            return Files.ContainsKey(name);
    }

    public byte[] Read(string name)
    {
        lock (_lock)
            return name == Denied ? throw new UnauthorizedAccessException() : Files[name];
    }

    public void Write(string name, byte[] content)
    {
        lock (_lock)
        {
            Files[name] = [];
            Step();
            Files[name] = content[..(content.Length / 2)];
            Step();
            Files[name] = content;
            Step();
        }
    }

    public void Move(string from, string to)
    {
        lock (_lock)
        {
            Step();
            Files.Remove(from, out var content);
            Files[to] = content!;
            Step();
        }
    }

    void Step()
    {
        if (StepsLeft-- <= 0)
            throw new IOException("The disk is full");
    }
}
