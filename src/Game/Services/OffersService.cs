using Gameplay.Configs;
using Kesh.Services;

namespace Services;

/// <summary>Knows what each place of the game offers for sale. While there is no store, that is nothing.</summary>
public sealed class OffersService : IService
{
    public OffersConfig.OffersConfigItem? GetCurrentItem(string placement) => null;
}
