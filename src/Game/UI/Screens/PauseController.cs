using Engine.Interface;
using Kesh.Services;

namespace UI.Screens;

/// <summary>Lets the level stand still as long as its object can be seen.</summary>
public sealed class PauseController : UiComponent
{
    protected override void OnEnabled() => LocalServiceContainer.Get<PauseService>()?.PauseRequest();
    protected override void OnDisabled() => LocalServiceContainer.Get<PauseService>()?.UnpauseRequest();
}
