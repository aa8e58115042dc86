using Kesh.Configs;
using Kesh.Store.Purchases;

namespace Gameplay.Configs;

/// <summary>The layout of the store: its blocks of items, in order.</summary>
[GameConfig(ConfigName = "StoreConfig", Group = "store")]
public sealed class StoreConfig : ConfigWithJson<StoreConfigData>
{
    public StoreConfigData ConfigData => Config;

    /// <summary>Logs everything that is wrong with the blocks as one error.</summary>
    public void VerifySettings(StoreVisualConfig visualConfig) => SettingsReport.Write(FindFaults(visualConfig));

    public IReadOnlyCollection<string> FindFaults(StoreVisualConfig visualConfig)
    {
        var (faults, checker) = (new List<string>(), new StoreConditionChecker());
        foreach (var block in Config.Blocks)
        {
            faults.AddRange(checker.FindFaults(block.ShowCondition, $"Store block {block.VisualBlockId}"));
            if (!visualConfig.HasBlockTemplate(block.VisualBlockId))
                faults.Add($"Block {block.VisualBlockId} has no visual");
        }
        return faults;
    }
}
