using Engine.Interface;

namespace Kesh.Services;

/// <summary>Vibrates when the control on the same object is pressed. The buttons of this game don't have it.</summary>
public sealed class ButtonHaptic(HapticEffectType haptic) : UiComponent, IPointerDown
{
    public void OnPointerDown(PointerEvent pointer)
    {
        if (Get<Control>() is { Interactable: true })
            GlobalService.HapticService.Play(haptic);
    }
}
