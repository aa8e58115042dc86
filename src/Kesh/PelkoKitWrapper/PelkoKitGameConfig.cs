namespace PelkoKitWrapper;

/// <summary>
/// The JSON texts of the game's configurations, by the names of their files. An empty text resets its configuration to the defaults
/// in the code, which have neither levels nor products. What a server lacks should therefore come from <see
/// cref="StandIn.LocalPublisher.ReadGameConfig"/>.
/// </summary>
public sealed record PelkoKitGameConfig
{
    public string config_boosters { get; set; } = "";
    public string config_core { get; set; } = "";
    public string config_levels { get; set; } = "";
    public string config_feature_preview { get; set; } = "";
    public string config_golden_pool_levels { get; set; } = "";
    public string config_levels_flip_info { get; set; } = "";
    public string config_rewarded { get; set; } = "";
    public string config_start { get; set; } = "";
    public string config_rate_us { get; set; } = "";
    public string config_revive_popup { get; set; } = "";
    public string config_heart { get; set; } = "";
    public string config_no_ads { get; set; } = "";
    public string config_camera { get; set; } = "";
    public string config_input { get; set; } = "";
    public string config_tutor { get; set; } = "";
    public string config_profile { get; set; } = "";
    public string config_cohortization { get; set; } = "";
    public string config_assetPreload { get; set; } = "";
    public string config_event_schedule { get; set; } = "";
    public string config_lava_event { get; set; } = "";
    public string config_banner { get; set; } = "";
    public string config_road_map { get; set; } = "";
    public string config_combo { get; set; } = "";
    public string config_first_ads_warning { get; set; } = "";
    public string config_win_streak { get; set; } = "";
    public string config_level_features { get; set; } = "";
    public string config_piggy_bank { get; set; } = "";
    public string config_additional_revive { get; set; } = "";
    public string config_level_revive { get; set; } = "";
    public string config_purchases { get; set; } = "";
    public string config_offers { get; set; } = "";
    public string config_StoreConfig { get; set; } = "";
    public string config_StoreItemsConfig { get; set; } = "";
}
