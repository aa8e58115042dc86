using System.Net;
using System.Runtime.InteropServices;

namespace Engine.Assets;

/// <summary>Reads files that aren't part of the game: from the web, or from any folder by an address that begins with "file:".</summary>
public static class RemoteFile
{
    const int MaxBytes = 1_000_000, TimeoutSeconds = 30;

    static readonly Lazy<HttpClient> Web = new(static () => new(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All })
    {
        MaxResponseContentBufferSize = MaxBytes,
        Timeout = TimeSpan.FromSeconds(TimeoutSeconds),
    });

    /// <exception cref="IOException">The file can't be read. The message names its address and the reason.</exception>
    public static async Task<string> ReadText(string address, CancellationToken cancellation)
    {
        try
        {
            // The first connection takes a while to prepare, which would delay a frame.
            return await Task.Run(() => Read(new(address), cancellation), cancellation);
        }
        catch (Exception error) when (!cancellation.IsCancellationRequested)
        {
            // The outer error of a failed connection often only refers to the inner one.
            var reason = error is HttpRequestException ? error.GetBaseException() : error;
            throw new IOException($"{address}: {reason.Message}", error);
        }
    }

    static async Task<string> Read(Uri address, CancellationToken cancellation)
    {
        if (address.IsFile)
            return await File.ReadAllTextAsync(address.LocalPath, cancellation);
        // Without this library, .NET ends the whole game at the first encrypted connection. Any address can lead to one.
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libssl.so.3", out _) && !NativeLibrary.TryLoad("libssl.so.1.1", out _))
            throw new PlatformNotSupportedException("the library libssl.so.3 is missing");
        // Read like a file, as servers often name an encoding that is wrong or doesn't exist.
        using var reader = new StreamReader(new MemoryStream(await Web.Value.GetByteArrayAsync(address, cancellation)));
        return reader.ReadToEnd();
    }
}
