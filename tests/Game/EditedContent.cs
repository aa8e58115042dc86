using System.Text.RegularExpressions;
using Engine;
using Newtonsoft.Json.Linq;

namespace GameTests;

/// <summary>The game's content with changes of a test. The first change copies it.</summary>
sealed class EditedContent : IDisposable
{
    static readonly string Original = Path.Combine(AppContext.BaseDirectory, "content");

    string? _copy;

    public string Folder => _copy ?? Original;

    public Platform ApplyTo(Platform platform) => platform with { ContentFolder = Folder };

    public void Replace(string file, string old, string with)
    {
        var text = Read(file);
        Assert.Contains(old, text);
        Write(file, text.Replace(old, with));
    }

    /// <summary>Gives the first member of this name in a JSON file another value.</summary>
    public void Set(string file, string member, string value)
    {
        var text = Read(file);
        var old = new Regex($$"""(?<="{{member}}": )("[^"]*"|[^,}\s]+)""");
        Assert.Matches(old, text);
        Write(file, old.Replace(text, value, count: 1));
    }

    /// <summary>Gives the game this English text, or none with this key if it is empty.</summary>
    public void SetText(string key, string text)
    {
        const string File = "texts/en.json";
        var texts = JObject.Parse(Read(File));
        texts.Remove(key);
        if (text.Length > 0)
            texts[key] = text;
        Write(File, $"{texts}");
    }

    public string Read(string file) => File.ReadAllText(PathOf(file));
    public void Write(string file, string text) => File.WriteAllText(PathOf(file), text);

    public void Delete(string file) => File.Delete(PathOf(file));

    public void Dispose()
    {
        if (_copy != null)
            Directory.Delete(_copy, recursive: true);
    }

    string PathOf(string file) => Path.Combine(_copy ??= MakeCopy(), file);

    static string MakeCopy()
    {
        var folder = Directory.CreateTempSubdirectory("fletch-content-").FullName;
        foreach (var file in Directory.EnumerateFiles(Original, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(Original, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        return folder;
    }
}
