using Kesh.Configs;
using Newtonsoft.Json;

namespace Kesh.Store.Purchases;

/// <summary>The structure of the store screen, from the top down.</summary>
public sealed record StoreConfigData
{
    public StoreConfigPlacementData[] Placements { get; init; } = [];
    public StoreConfigBlockData[] Blocks { get; init; } = [];
}

/// <summary>A place for a card in the store.</summary>
public sealed class StoreConfigPlacementData
{
    public string PlacementId { get; init; } = "";

    /// <summary>The name of the block that contains the card.</summary>
    [RefersTo("store block")] public string VisualBlockId { get; init; } = "";

    /// <summary>The index of the step that follows the last one. Has no effect in the configuration, where each placement has only one step.</summary>
    public int LoopStartIndex { get; init; }

    [RefersTo("store item")] public string ItemId { get; init; } = "";

    /// <summary>
    /// The items that the placement shows one after another. The configuration can only contain a single one,
    /// <see cref="ItemId"/>; several are set in code.
    /// </summary>
    [JsonIgnore]
    public StorePlacementStepData[] Steps { get => field ??= [new() { ItemId = ItemId }]; init; }
}

/// <summary>An item that a placement shows for some time.</summary>
public sealed record StorePlacementStepData
{
    public string ItemId { get; init; } = "";

    /// <summary>The time until the next step follows; empty to remain at this one.</summary>
    public TimeSpanValue TimeToStep { get; init; } = TimeSpanValue.Empty;

    /// <summary>Whether the card should show the time until the next step. The cards of this game don't.</summary>
    public bool ShowTimer { get; init; }
}

/// <summary>A group of cards.</summary>
public sealed record StoreConfigBlockData
{
    [RefersTo("store block")] public string VisualBlockId { get; init; } = "";

    /// <summary>The condition for showing it in the store, such as "!premium"; null for none.</summary>
    public string? ShowCondition { get; init; }
}
