using Engine;
using Kesh.Services;

namespace Bots;

/// <summary>Creates packs of simulated players, which are birds, and stores each of them until an event removes it.</summary>
public interface IBotsService : IService
{
    /// <summary>Creates a pack and returns the ids of its players. Replaces an earlier pack with the same id.</summary>
    IReadOnlyList<string> GenerateBotsPack(string packId, int totalBotsCount);

    void RemoveBotsPack(string packId);
    bool HasBotsPack(string packId);

    /// <exception cref="KeyNotFoundException">There is no such pack.</exception>
    IReadOnlyList<string> GetBotsPackIds(string packId);

    /// <exception cref="KeyNotFoundException">There is no such pack.</exception>
    IReadOnlyDictionary<string, BotViewData> GetBotsPackViewData(string packId);
}

/// <inheritdoc cref="IBotsService"/>
public sealed class BotsService(IReadOnlyList<string> avatarIdVariants, IReadOnlyList<string> nameVariants) : IBotsService
{
    readonly StorageData _storage = new();
    BotsData _data = new();

    public void Init() => _data = _storage.LoadData();

    public IReadOnlyList<string> GenerateBotsPack(string packId, int totalBotsCount)
    {
        _data.RemovePack(packId);
        _data.AddPack(packId, GenerateBots(packId, totalBotsCount));
        _storage.SaveData(_data);
        return GetBotsPackIds(packId);
    }

    public void RemoveBotsPack(string packId)
    {
        _data.RemovePack(packId);
        _storage.SaveData(_data);
    }

    public bool HasBotsPack(string packId) => _data.PackIds.Contains(packId);
    public IReadOnlyList<string> GetBotsPackIds(string packId) => _data.GetBotsId(packId);

    public IReadOnlyDictionary<string, BotViewData> GetBotsPackViewData(string packId)
    {
        var birds = new OrderedDictionary<string, BotViewData>();
        foreach (var bot in _data.GetBotsData(packId))
            birds.Add(bot.Id, new(bot.Id, bot.Name, bot.AvatarId));
        return birds;
    }

    IEnumerable<BotData> GenerateBots(string packId, int totalBotsCount)
    {
        for (var i = 0; i < totalBotsCount; i++)
            yield return new($"{packId}_player_{i:000}", AnyOf(nameVariants), AnyOf(avatarIdVariants));
    }

    static string AnyOf(IReadOnlyList<string> variants) => variants.Count == 0 ? "" : variants[Chance.Range(0, variants.Count)];
}
