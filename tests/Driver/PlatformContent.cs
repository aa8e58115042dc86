using Engine;

namespace Driver;

/// <summary>Content that a test brings along.</summary>
public static class PlatformContent
{
    /// <summary>Puts a file in the place of the game's content, which is gone for this test.</summary>
    public static Platform WithContent(this Platform platform, string key, string text)
    {
        var folder = Path.Combine(platform.SaveFolder, "content");
        var file = Path.Combine(folder, key);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return platform with { ContentFolder = folder };
    }
}
