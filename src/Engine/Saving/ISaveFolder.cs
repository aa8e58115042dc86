namespace Engine.Saving;

/// <summary>
/// What saving does to the disk, step by step. Any step may fail, with an <see cref="UnauthorizedAccessException"/> where the
/// user lacks the right to it.
/// </summary>
public interface ISaveFolder : IDisposable
{
    bool Has(string name);

    byte[] Read(string name);

    /// <summary>Returns when the whole file is on the disk. A write that fails may leave a part of it.</summary>
    void Write(string name, byte[] content);

    /// <summary>Gives a file another name, in one step; a file that had the name is gone.</summary>
    void Move(string from, string to);

    void IDisposable.Dispose() { }
}
