using Engine;

namespace Driver;

/// <summary>Replaces the game's content with that of a test.</summary>
public static class PlatformContent
{
    /// <summary>Returns a platform whose content is a file with this text, and the files that earlier calls have added.</summary>
    public static Platform WithContent(this Platform platform, string key, string text)
    {
        var folder = Path.Combine(platform.SaveFolder, "content");
        var file = Path.Combine(folder, key);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return platform with { ContentFolder = folder };
    }
}
