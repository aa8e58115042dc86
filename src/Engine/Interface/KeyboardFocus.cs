using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Windowing;

namespace Engine.Interface;

/// <summary>
/// Lets the player use the controls below it by keyboard: Tab and the arrow keys choose a control, Space and Enter press it. If
/// there are several, the keys go to the one that was enabled last.
/// </summary>
public sealed class KeyboardFocus : UiComponent
{
    /// <summary>
    /// The factor for a control's distance at right angles to the arrow's direction, so
    /// that controls straight ahead are preferred.
    /// </summary>
    const float Aside = 3;

    /// <summary>The control from which the next key continues, whether or not it has the focus.</summary>
    Control? _current;

    Control? _held;
    bool _hasFocus;

    /// <summary>Raised by the Escape key. While this has a handler, the key clicks no button.</summary>
    public event Action? Escaped;

    /// <summary>
    /// The control that has the keyboard focus, or null. A press of the mouse clears it, and the next key continues from the control that
    /// was pressed.
    /// </summary>
    public Control? Chosen => _hasFocus && CanFocus(_current) ? _current : null;

    public void Choose(Control control)
    {
        (_current, _hasFocus) = (control, true);
        Redrawing.Request();
        App.Current.Pointer.Editing?.EndEditing();
        if (control is TextField field)
            field.BeginWritingOver();
        control.Object.FindAbove<ScrollView>()?.Reveal(control.Rect);
    }

    /// <summary>Clears the focus, and lets the next key start from this control.</summary>
    public void ContinueFrom(Control? control)
    {
        (_current, _hasFocus) = (control, false);
        Redrawing.Request();
    }

    internal void Press(in InputEvent pressed)
    {
        switch (pressed.Key)
        {
            case Key.Tab:
                ChooseNext(pressed.Shift ? -1 : 1);
                break;
            case Key.Left or Key.Right when Chosen is Slider slider:
                slider.Move(pressed.Key == Key.Right ? 1 : -1);
                break;
            case Key.Left:
                ChooseTowards(-Vector2.UnitX);
                break;
            case Key.Right:
                ChooseTowards(Vector2.UnitX);
                break;
            case Key.Up:
                ChooseTowards(Vector2.UnitY);
                break;
            case Key.Down:
                ChooseTowards(-Vector2.UnitY);
                break;
            case Key.Enter or Key.Space when Chosen is TextField field:
                field.BeginWritingOver();
                break;
            // A key that is held down is reported repeatedly.
            case Key.Enter or Key.Space when _held == null && Chosen is { } chosen and not Slider:
                _held = chosen;
                App.Current.Pointer.Call<IPointerDown>(chosen.Object, new(chosen.Rect.Middle), static (handler, pointer) => handler.OnPointerDown(pointer));
                break;
        }
    }

    internal void Release(bool clicks)
    {
        if (_held is not { } held)
            return;
        _held = null;
        var pointer = new PointerEvent(held.Rect.Middle);
        App.Current.Pointer.Call<IPointerUp>(held.Object, pointer, static (handler, pointer) => handler.OnPointerUp(pointer));
        App.Current.Pointer.Call<IPointerExit>(held.Object, pointer, static (handler, pointer) => handler.OnPointerExit(pointer));
        if (clicks)
            App.Current.Pointer.Call<IPointerClick>(held.Object, pointer, static (handler, pointer) => handler.OnPointerClick(pointer));
    }

    /// <summary>Raises <see cref="Escaped"/>; false if it has no handler.</summary>
    internal bool RaiseEscaped()
    {
        var hasHandlers = Escaped != null;
        Escaped.Raise(this);
        return hasHandlers;
    }

    protected internal override void OnEnabled() => App.Current.Pointer.KeyboardFocuses.Add(this);

    protected internal override void OnDisabled()
    {
        _held = null;
        App.Current.Pointer.KeyboardFocuses.Remove(this);
    }

    // The system reports held keys as released when the window loses the focus. That mustn't click anything.
    protected internal override void OnApplicationFocus(bool focused) => Release(clicks: false);

    bool CanFocus([NotNullWhen(true)] Control? control) => !control.IsGone() && control is { IsRunning: true, CanBeUsed: true } && control.Object.IsWithin(Object);

    List<Control> FindControls()
    {
        var controls = Object.FindAll<Control>();
        controls.RemoveAll(control => !control.TakesRays || !CanFocus(control));
        return controls;
    }

    void ChooseNext(int step)
    {
        var controls = FindControls();
        if (controls.Count == 0)
            return;
        var index = _current is null ? -1 : controls.IndexOf(_current);
        Choose(controls[index < 0 && step < 0 ? ^1 : (index + step + controls.Count) % controls.Count]);
    }

    void ChooseTowards(Vector2 direction)
    {
        if (!CanFocus(_current))
        {
            ChooseNext(step: 1);
            return;
        }
        var from = _current.Rect.Middle;
        var nearest = FindControls().Where(control => DistanceTo(control) < float.PositiveInfinity).MinBy(DistanceTo);
        if (nearest != null)
            Choose(nearest);

        float DistanceTo(Control control)
        {
            var offset = control.Rect.Middle - from;
            var ahead = Vector2.Dot(offset, direction);
            // Less than a pixel further counts as beside it, which also excludes the control itself.
            return ahead < 1 ? float.PositiveInfinity : ahead + Aside * (offset - ahead * direction).Length();
        }
    }
}
