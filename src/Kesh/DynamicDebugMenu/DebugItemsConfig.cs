using Engine.Assets;

namespace DynamicDebugMenu;

/// <summary>The templates of the developer menu: for its window, its pages and each kind of row.</summary>
public sealed class DebugItemsConfig
{
    public AssetReference MainTemplate { get; init; } = new("Debug/Main.prefab");
    public AssetReference PageTemplate { get; init; } = new("Debug/Page.prefab");
    public AssetReference SubmenuTemplate { get; init; } = new("Debug/Submenu.prefab");
    public AssetReference LabelTemplate { get; init; } = new("Debug/Label.prefab");
    public AssetReference MultilineLabelTemplate { get; init; } = new("Debug/MultilineLabel.prefab");
    public AssetReference CheckboxTemplate { get; init; } = new("Debug/Checkbox.prefab");
    public AssetReference InputTemplate { get; init; } = new("Debug/Input.prefab");
    public AssetReference DropdownTemplate { get; init; } = new("Debug/Dropdown.prefab");
    public AssetReference DropdownSaveTemplate { get; init; } = new("Debug/DropdownSave.prefab");
    public AssetReference ButtonTemplate { get; init; } = new("Debug/Button.prefab");
    public AssetReference InputButtonTemplate { get; init; } = new("Debug/InputButton.prefab");
    public AssetReference DoubleInputButtonTemplate { get; init; } = new("Debug/DoubleInputButton.prefab");
    public AssetReference CheckboxSaveTemplate { get; init; } = new("Debug/CheckboxSave.prefab");
    public AssetReference DropdownInput { get; init; } = new("Debug/DropdownInput.prefab");
    public AssetReference DropdownInputFilter { get; init; } = new("Debug/DropdownInputFilter.prefab");
    public AssetReference DropdownButton { get; init; } = new("Debug/DropdownButton.prefab");
    public AssetReference LabelButtonTemplate { get; init; } = new("Debug/LabelButton.prefab");
    public AssetReference HoldButtonTemplate { get; init; } = new("Debug/HoldButton.prefab");
    public AssetReference SliderTemplate { get; init; } = new("Debug/Slider.prefab");
    public AssetReference ListSelectorTemplate { get; init; } = new("Debug/ListSelector.prefab");
}
