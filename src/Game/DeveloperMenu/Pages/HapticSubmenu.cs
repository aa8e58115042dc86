using DynamicDebugMenu.Elements;
using Engine;
using Kesh.Services;

namespace Services.DebugTools.Submenu;

public static class HapticSubmenu
{
    public static void Create(DDMContext context) => Tools.Debug.Submenu.Create(context, "Haptic", GenerateContent);

    public static void GenerateContent(DDMContext context) =>
        DDMDropdownButton.Create(context, "Haptic", Enum.GetNames<HapticEffectType>(), static name =>
        {
            Log.Info($"Haptic : {name}");
            ServiceLocator.HapticService.Play(Enum.Parse<HapticEffectType>(name));
        });
}
