using DynamicDebugMenu.Elements;

namespace Tools.Debug;

/// <summary>What the pages of the menu have in common.</summary>
static class Submenu
{
    static readonly string Separator = new('-', 56);

    /// <summary>A row that opens a page of the same name.</summary>
    public static void Create(DDMContext context, string title, Action<DDMContext> generateContent) =>
        DDMSubmenu.Create(context, title, () => context.Main.CreatePage(title, generateContent, pageCloseAction: null));

    public static void AddSeparator(DDMContext context) => DDMLabel.Create(context, Separator);
}
