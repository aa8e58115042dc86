using Engine.Assets;
using Infrastructure.JsonLevel;
using Services;

/// <summary>Registers all assets of the game and the shared libraries in the catalogue.</summary>
public static class GameAssets
{
    public static void Register(Catalogue catalogue)
    {
        // Any type of the shared library Kesh would do.
        catalogue.Register(typeof(Pool).Assembly);
        catalogue.Register(typeof(GameAssets).Assembly);
        SoundAssets.Register(catalogue);
        LevelAssets.Register(catalogue);
    }
}
