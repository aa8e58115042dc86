using Engine.Interface;

namespace Kesh.Services;

/// <summary>Lets the player feel the press of the control on the same object.</summary>
public sealed class ButtonHaptic(HapticEffectType haptic) : UiComponent, IPointerDown
{
    public void OnPointerDown(PointerEvent pointer)
    {
        if (Get<Control>() is { Interactable: true })
            GlobalService.HapticService.Play(haptic);
    }
}
