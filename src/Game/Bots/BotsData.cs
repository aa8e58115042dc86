using Services.Profile;

namespace Bots;

/// <summary>A simulated player: a bird that takes part in an event. The event determines how far it comes.</summary>
public sealed record BotData(string Id, string Name, string AvatarId);

/// <summary>The name and the avatar of a simulated player.</summary>
public interface IBotViewData : IPlayerViewData;

public sealed record BotViewData(string Id, string DisplayedName, string AvatarId) : IBotViewData;

/// <summary>All packs of simulated players, the oldest pack first.</summary>
public sealed class BotsData
{
    readonly OrderedDictionary<string, OrderedDictionary<string, BotData>> _packs = [];

    public IReadOnlyList<string> PackIds => _packs.Keys;

    public IReadOnlyList<string> GetBotsId(string packId) => _packs[packId].Keys;
    public BotData GetBotData(string packId, string botId) => _packs[packId][botId];
    public IReadOnlyList<BotData> GetBotsData(string packId) => _packs[packId].Values;

    public void AddPack(string packId, IEnumerable<BotData> bots)
    {
        var pack = new OrderedDictionary<string, BotData>();
        foreach (var bot in bots)
            pack.Add(bot.Id, bot);
        _packs.Add(packId, pack);
    }

    public void RemovePack(string packId) => _packs.Remove(packId);
}
