using Engine.Interface;
using Kesh.Services;
using Services;

namespace UI.Components;

/// <summary>
/// Shows that the button on the same object is pressed, and vibrates when it is released. Meant for buttons that are only
/// pictures. The game has none yet.
/// </summary>
public abstract class BaseButtonAnimation : UiComponent, IPointerDown, IPointerUp, IPointerExit, IPointerEnter
{
    /// <summary>Whether the pointer has left the button since it was pressed.</summary>
    bool _isExit;

    bool IsInteractable => Get<Button>()?.Interactable ?? true;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!IsInteractable)
            return;
        _isExit = false;
        SetPressed(true);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!IsInteractable)
            return;
        if (!_isExit)
            ServiceLocator.HapticService.Play(HapticEffectType.LightImpact);
        SetPressed(false);
    }

    public void OnPointerExit(PointerEvent pointer) => _isExit = true;
    public void OnPointerEnter(PointerEvent pointer) => _isExit = false;

    protected abstract void SetPressed(bool pressed);

    protected override void OnEnabled()
    {
        _isExit = false;
        SetPressed(false);
    }

    protected override void OnDisabled() => SetPressed(false);
}

/// <summary>
/// Switches between a picture of the released button and one of the pressed button, on which the text is lower. The game
/// doesn't use it yet.
/// </summary>
public sealed class PressButtonAnimation : BaseButtonAnimation
{
    const float PressedTextY = -10;

    public UiComponent? NormalView { get; init; }
    public UiComponent? PressedView { get; init; }
    public UiComponent? TextContainer { get; init; }

    protected override void SetPressed(bool pressed)
    {
        NormalView?.Active = !pressed;
        PressedView?.Active = pressed;
        TextContainer?.Transform.LocalPosition = new(TextContainer.Transform.LocalPosition.X, pressed ? PressedTextY : 0, 0);
    }
}

/// <summary>Makes a pressed button smaller. The game doesn't use it yet.</summary>
public sealed class ScaleButtonAnimation : BaseButtonAnimation
{
    /// <summary>The element that shrinks; the button itself by default.</summary>
    public UiComponent Target { get => field ?? this; init; }

    public float Scale { get; init; } = 0.9f;

    protected override void SetPressed(bool pressed) => Target.Transform.LocalScale = new(pressed ? Scale : 1);
}
