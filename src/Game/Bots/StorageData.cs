using Engine;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Bots;

/// <summary>Stores all packs of simulated players under a single key.</summary>
public sealed class StorageData
{
    public const string BOTS_DATA_STORAGE_KEY = "players-service-packs";

    /// <summary>Returns the stored packs, or none if they can't be read. An event whose pack is missing then ends.</summary>
    public BotsData LoadData()
    {
        try
        {
            return Json.Read<SerializableBotsData>(App.Current.Store.GetString(BOTS_DATA_STORAGE_KEY))?.ConvertToData() ?? new();
        }
        catch (Exception error)
        {
            PlayerPrefsCollection.SetAside(BOTS_DATA_STORAGE_KEY, error);
            return new();
        }
    }

    public void SaveData(BotsData data) => App.Current.Store.SetString(BOTS_DATA_STORAGE_KEY, Json.Write(data.ToSerializableData()));
}

public sealed record SerializableBotsData(SerializableBotsPack[] Packs);
public sealed record SerializableBotsPack(string PackId, SerializableBotData[] List);
public sealed record SerializableBotData(string Id, string AvatarId, string Name);

public static class DataUtilities
{
    public static SerializableBotsData ToSerializableData(this BotsData data) => new(
        [.. data.PackIds.Select(id => new SerializableBotsPack(id, [.. data.GetBotsData(id).Select(static bot => new SerializableBotData(bot.Id, bot.AvatarId, bot.Name))]))]);

    public static BotsData ConvertToData(this SerializableBotsData serializable)
    {
        var data = new BotsData();
        foreach (var pack in serializable.Packs)
            data.AddPack(pack.PackId, pack.List.Select(static bot => new BotData(bot.Id, bot.Name, bot.AvatarId)));
        return data;
    }
}
