using Engine.Interface;
using Kesh.Services;

namespace UI.Screens;

/// <summary>Pauses the level while its object is active.</summary>
public sealed class PauseController : UiComponent
{
    protected override void OnEnabled() => LocalServiceContainer.Get<PauseService>()?.PauseRequest();
    protected override void OnDisabled() => LocalServiceContainer.Get<PauseService>()?.UnpauseRequest();
}
