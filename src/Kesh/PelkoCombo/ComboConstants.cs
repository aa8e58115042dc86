namespace PelkoCombo;

public static class ComboConstants
{
    public const string ConfigPath = "Configs/ComboConfig.asset";
    public const string PANEL_NAME = "Combo/ComboPanel.prefab";

    /// <summary>The keys of the combo's objects in the context that the steps of a level share.</summary>
    public static class ContextTag
    {
        public const string Combo = "Combo";
        public const string ComboPresenter = "ComboPresenter";
    }
}
