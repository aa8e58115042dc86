using Engine;
using Engine.Interface;

namespace Kesh.Infrastructure.Tools;

public static class EventSystemExtensions
{
    public static bool IsPointerOverUI(this PointerCalls eventSystem) => eventSystem.IsOverInterface(App.Current.Input.Position);

    /// <summary>Returns the same as <see cref="IsPointerOverUI"/>, but throws a clear exception for null.</summary>
    public static bool HandlePointerOverSceneObject(this PointerCalls? eventSystem)
    {
        ArgumentNullException.ThrowIfNull(eventSystem);
        return eventSystem.IsPointerOverUI();
    }
}
