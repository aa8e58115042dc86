using System.Numerics;
using Engine.Interface;
using Kesh.Data;

namespace Kesh.Services.DebugTools;

/// <summary>The button that opens the developers' menu. It is drawn above all screens and can be dragged anywhere.</summary>
public sealed partial class DebugMenuButtonUi : UiComponent, IDragBegin, IDrag, IDragEnd
{
    bool _startDrag;

    /// <summary>The window's size when the button was last positioned.</summary>
    Vector2 _window;

    static DebugData Debug => PelkoData.Debug;

    public void OnDragBegin(PointerEvent pointer) => _startDrag = !Debug.DebugMenuShown.Value;

    public void OnDrag(PointerEvent pointer)
    {
        if (_startDrag)
            MoveTo(pointer.Position);
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (!_startDrag)
            return;
        MoveTo(pointer.Position);
        (Debug.MenuButtonX.Value, Debug.MenuButtonY.Value) = ((int)pointer.Position.X, (int)pointer.Position.Y);
        _startDrag = false;
    }

    protected override void OnCreated()
    {
        _button.Clicked += OpenMenu;
        _escape.Clicked += OpenMenu;
        Debug.ShowMenuButton.OnChanged += SetVisible;
        SetVisible(Debug.ShowMenuButton.Value);
    }

    protected override void OnDestroyed() => Debug.ShowMenuButton.OnChanged -= SetVisible;

    /// <summary>
    /// Positions the button after a change of the window's size. Runs late in the frame, after the layout has been updated.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (_window == Engine.Display.Size)
            return;
        _window = Engine.Display.Size;
        MoveTo(new(Debug.MenuButtonX.Value, Debug.MenuButtonY.Value));
    }

    static void OpenMenu() => Debug.DebugMenuShown.Value = true;

    void SetVisible(bool visible)
    {
        _contentRectTransform.Active = visible;
        // Moves the button to its stored position at the end of the frame.
        _window = default;
    }

    /// <summary>Moves the button to this point, in window pixels, or to the nearest one inside the window.</summary>
    void MoveTo(Vector2 point) => _buttonTransform.Transform.Position = new(Vector2.Clamp(point, Vector2.Zero, Engine.Display.Size), 0);
}
