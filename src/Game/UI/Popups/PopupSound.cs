using Engine.Interface;
using Engine.Tasks;
using Services;

namespace UI.Popups;

/// <summary>Plays a sound when its object is created.</summary>
public sealed class PopupSound(string soundId) : UiComponent
{
    protected override void OnCreated() => ServiceLocator.AudioService.Play(soundId).Forget();
}
