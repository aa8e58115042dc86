using DynamicDebugMenu.Elements;

namespace Tools.Debug;

/// <summary>Creates rows that several menu pages use.</summary>
static class Submenu
{
    static readonly string Separator = new('-', 56);

    /// <summary>Adds a row that opens a page with the same title.</summary>
    public static void Create(DDMContext context, string title, Action<DDMContext> generateContent) =>
        DDMSubmenu.Create(context, title, () => context.Main.CreatePage(title, generateContent, pageCloseAction: null));

    public static void AddSeparator(DDMContext context) => DDMLabel.Create(context, Separator);
}
