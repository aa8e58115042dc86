namespace Engine.Saving;

/// <summary>
/// The file operations that saving needs. Any of them can throw, for example an <see cref="UnauthorizedAccessException"/> if the
/// user lacks the permission.
/// </summary>
public interface ISaveFolder : IDisposable
{
    bool Has(string name);

    byte[] Read(string name);

    /// <summary>
    /// Writes a file and returns once all of it is on the disk. A write that fails may leave a part of the file.
    /// </summary>
    void Write(string name, byte[] content);

    /// <summary>Renames a file in one atomic step, overwriting an existing file of the new name.</summary>
    void Move(string from, string to);

    // Only a folder that is locked has something to release.
    void IDisposable.Dispose() { }
}
