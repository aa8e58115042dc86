using System.Numerics;
using System.Xml;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>The pictures that come with the game.</summary>
public static class Pictures
{
    static readonly Dictionary<string, Picture> Icons = [];

    /// <summary>
    /// Returns the icon from a file below content/icons, such as "coin" or "avatars/owl", or throws if there is none. The file is
    /// read when the icon is first drawn, so that nothing waits for icons that are never shown.
    /// </summary>
    public static Picture Icon(string name)
    {
        if (Icons.TryGetValue(name, out var icon))
            return icon;
        var key = $"icons/{name}.svg";
        return App.Current.Content.Has(key) ? Icons[name] = new IconFile(key) : throw new FileNotFoundException($"There is no {key}");
    }

    sealed class IconFile(string key) : Picture
    {
        public override Vector2 Size => Drawing.Size;
        public override bool HasOwnColors => Drawing.HasOwnColors;

        Picture Drawing => field ??= Read();

        public override void Draw(SKCanvas canvas, SKRect to, Color tint) => Drawing.Draw(canvas, to, tint);

        /// <summary>Reads the file. If that fails, logs the reason and returns an empty picture, so that only the icon is missing.</summary>
        Picture Read()
        {
            using var file = App.Current.Content.Open(key);
            try
            {
                return SvgReader.Read(file);
            }
            catch (Exception error) when (error is XmlException or FormatException)
            {
                Log.Error($"{key}: {error.Message}");
                return new PictureOfShapes(Vector2.One, []);
            }
        }
    }
}
