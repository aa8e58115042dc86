using Kesh.Services;

namespace Bots;

/// <summary>Makes the others who take part in an event. As there is no event yet, nobody asks for them.</summary>
public interface IBotsService : IService;

/// <inheritdoc cref="IBotsService"/>
public sealed class BotsService : IBotsService
{
}
