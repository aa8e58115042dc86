using Engine;
using Engine.Assets;

namespace DynamicDebugMenu.Elements;

/// <summary>Where rows are put: each kind has a factory that takes this first.</summary>
/// <param name="Main">The window, by which a row opens pages and closes the menu.</param>
/// <param name="Parent">New rows go to its end.</param>
public readonly record struct DDMContext(DDMMain Main, SceneObject Parent, DebugItemsConfig Config)
{
    internal T Make<T>(AssetReference template) where T : class => App.Current.Catalogue.Make<T>(template.Key, Parent);
}
