using Kesh.Services;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Pulls several arrows off the board at once. There are no boosters yet.</summary>
public sealed class MagnetBooster : IService
{
    public void Init() { }
    public void DeInit() { }
}
