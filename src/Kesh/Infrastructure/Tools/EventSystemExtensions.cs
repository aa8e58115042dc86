using Engine;
using Engine.Interface;

namespace Kesh.Infrastructure.Tools;

public static class EventSystemExtensions
{
    public static bool IsPointerOverUI(this PointerCalls eventSystem) => eventSystem.IsOverInterface(App.Current.Input.Position);

    public static bool HandlePointerOverSceneObject(this PointerCalls? eventSystem)
    {
        ArgumentNullException.ThrowIfNull(eventSystem);
        return eventSystem.IsPointerOverUI();
    }
}
