using Kesh.Configs;
using Kesh.Store.Purchases;

namespace Gameplay.Configs;

/// <summary>What stands where in the store.</summary>
[GameConfig(ConfigName = "StoreConfig", Group = "store")]
public sealed class StoreConfig : ConfigWithJson<StoreConfigData>
{
    public StoreConfigData ConfigData => Config;

    /// <summary>Tells in one error what is wrong with the blocks.</summary>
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
