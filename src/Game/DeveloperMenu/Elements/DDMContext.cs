using Engine;
using Engine.Assets;

namespace DynamicDebugMenu.Elements;

/// <summary>Says where a new menu row goes. The factory methods of all rows take it as their first argument.</summary>
/// <param name="Main">The menu's window, which opens pages and closes the menu.</param>
/// <param name="Parent">The object to which new rows are added as the last child.</param>
public readonly record struct DDMContext(DDMMain Main, SceneObject Parent, DebugItemsConfig Config)
{
    internal T Make<T>(AssetReference template) where T : class => App.Current.Catalogue.Make<T>(template.Key, Parent);
}
