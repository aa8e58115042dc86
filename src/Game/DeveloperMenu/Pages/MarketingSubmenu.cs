using DataStorage;
using DynamicDebugMenu.Elements;
using Engine;
using Kesh.Data;
using Kesh.Services;
using Look;
using Services;

namespace Tools.Debug;

/// <summary>The menu page for screenshots of the board alone: hides the interface and changes the background.</summary>
public static class MarketingSubmenu
{
    static readonly Color Green = new(0, 1, 0);

    public static void Create(DDMContext context) => Submenu.Create(context, "Marketing", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        AddButton("Toggle UI", static () => ServiceLocator.UI.Canvas.Enabled = !ServiceLocator.UI.Canvas.Enabled);
        // Without the button, Escape still opens the menu.
        var menuButton = PelkoData.Debug.ShowMenuButton;
        DDMCheckbox.Create(context, "Menu Button", menuButton.Value, isOn => menuButton.Value = isOn);
        AddButton("Set White Color Screen", static () => Paint(Color.White));
        AddButton("Set Green Color Screen", static () => Paint(Green));
        AddButton("Set Normal Color Screen", static () => Paint(null));

        void AddButton(string label, Action onClick) => DDMButton.Create(context, label, onClick).UseWhile(LocalServiceContainer.IsReady);
    }

    /// <param name="color">The background colour. Null restores the theme's background with its light.</param>
    static void Paint(Color? color)
    {
        Data.Scene.MainCamera?.Background = color ?? Theme.Ground.Now;
        App.Current.World.Find<BoardGround>()?.Enabled = color == null;
    }
}
