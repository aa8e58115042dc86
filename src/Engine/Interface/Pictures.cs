using System.Xml;

namespace Engine.Interface;

/// <summary>The pictures that come with the game.</summary>
public static class Pictures
{
    static readonly Dictionary<string, Picture> Icons = [];

    /// <summary>The icon of a file below content/icons: "coin", "avatars/owl".</summary>
    public static Picture Icon(string name)
    {
        if (Icons.TryGetValue(name, out var icon))
            return icon;
        var key = $"icons/{name}.svg";
        using var file = App.Current.Content.Open(key);
        try
        {
            return Icons[name] = SvgReader.Read(file);
        }
        catch (Exception error) when (error is XmlException or FormatException)
        {
            throw new FormatException($"{key}: {error.Message}", error);
        }
    }
}
