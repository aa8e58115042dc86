using System.Diagnostics;
using Engine.Saving;

namespace KillSaves;

/// <summary>Kills this process after a given number of moments, to simulate a power cut.</summary>
sealed class Life
{
    readonly Lock _passing = new();

    public int MomentsLeft { get; set; } = int.MaxValue;

    /// <summary>Lets one moment pass. Kills the process if none is left.</summary>
    public void Pass()
    {
        // Files are written on another thread than the game's.
        lock (_passing)
            if (MomentsLeft-- <= 0)
                Process.GetCurrentProcess().Kill();
    }
}

/// <summary>A save folder in which each step of a write is a moment at which the process can be killed.</summary>
sealed class MortalFolder(ISaveFolder folder, Life life) : ISaveFolder
{
    public bool Has(string name) => folder.Has(name);
    public byte[] Read(string name) => folder.Read(name);

    public void Write(string name, byte[] content)
    {
        life.Pass();
        // A process killed after this leaves half a file.
        folder.Write(name, content[..(content.Length / 2)]);
        life.Pass();
        folder.Write(name, content);
        life.Pass();
    }

    public void Move(string from, string to)
    {
        life.Pass();
        folder.Move(from, to);
        life.Pass();
    }

    public void Dispose() => folder.Dispose();
}
