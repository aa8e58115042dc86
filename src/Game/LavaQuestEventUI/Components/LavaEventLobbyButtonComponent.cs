using Engine.Interface;

namespace LavaQuestEventUI.Components;

/// <summary>Leads from the home screen to the lava quest. It can't be seen, as there is no lava quest yet.</summary>
public sealed class LavaEventLobbyButtonComponent : UiComponent
{
    public void Init() => Active = false;
    public void DeInit() { }
}
