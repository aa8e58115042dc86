namespace PelkoCombo;

public static class ComboConstants
{
    public const string ConfigPath = "Configs/ComboConfig.asset";
    public const string PANEL_NAME = "Combo/ComboPanel.prefab";

    /// <summary>The names under which the steps of a level find them.</summary>
    public static class ContextTag
    {
        public const string Combo = "Combo";
        public const string ComboPresenter = "ComboPresenter";
    }
}
