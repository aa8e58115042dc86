using Engine.Assets;
using Infrastructure.JsonLevel;
using Services;

/// <summary>All that the game and the shared libraries have in store under a key.</summary>
public static class GameAssets
{
    public static void Register(Catalogue catalogue)
    {
        catalogue.Register(typeof(Pool).Assembly);
        catalogue.Register(typeof(GameAssets).Assembly);
        SoundAssets.Register(catalogue);
        LevelAssets.Register(catalogue);
    }
}
