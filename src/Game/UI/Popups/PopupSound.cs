using Engine.Interface;
using Engine.Tasks;
using Services;

namespace UI.Popups;

/// <summary>Is heard when its object comes into the scene.</summary>
public sealed class PopupSound(string soundId) : UiComponent
{
    protected override void OnCreated() => ServiceLocator.AudioService.Play(soundId).Forget();
}
