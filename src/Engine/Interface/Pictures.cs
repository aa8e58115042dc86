using System.Numerics;
using System.Xml;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>The pictures that come with the game.</summary>
public static class Pictures
{
    static readonly Dictionary<string, Picture> Icons = [];

    /// <summary>
    /// The icon of a file below content/icons: "coin", "avatars/owl". The file must be there; it is read when the icon is first
    /// seen, so that nothing has to wait for icons that may never be shown.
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

        Picture Read()
        {
            using var file = App.Current.Content.Open(key);
            try
            {
                return SvgReader.Read(file);
            }
            catch (Exception error) when (error is XmlException or FormatException)
            {
                throw new FormatException($"{key}: {error.Message}", error);
            }
        }
    }
}
