using Kesh.Configs;
using Newtonsoft.Json;

namespace Kesh.Store.Purchases;

/// <summary>How the store screen is put together, from the top down.</summary>
public sealed record StoreConfigData
{
    public StoreConfigPlacementData[] Placements { get; init; } = [];
    public StoreConfigBlockData[] Blocks { get; init; } = [];
}

/// <summary>A place for a card.</summary>
public sealed class StoreConfigPlacementData
{
    public string PlacementId { get; init; } = "";

    /// <summary>The block that the card stands in.</summary>
    [Names("store block")] public string VisualBlockId { get; init; } = "";

    /// <summary>The step that follows the last one.</summary>
    public int LoopStartIndex { get; init; }

    [Names("store item")] public string ItemId { get; init; } = "";

    /// <summary>What the place shows one after the other. A configured place always shows its one item.</summary>
    [JsonIgnore]
    public StorePlacementStepData[] Steps { get => field ??= [new() { ItemId = ItemId }]; init; }
}

public sealed record StorePlacementStepData
{
    public string ItemId { get; init; } = "";
    public TimeSpanValue TimeToStep { get; init; } = TimeSpanValue.Empty;
    public bool ShowTimer { get; init; }
}

/// <summary>A group of cards.</summary>
public sealed record StoreConfigBlockData
{
    [Names("store block")] public string VisualBlockId { get; init; } = "";

    /// <summary>Without one it is always there.</summary>
    public string? ShowCondition { get; init; }
}
