using System.Numerics;
using Engine.Interface;
using Kesh.Data;

namespace Kesh.Services.DebugTools;

/// <summary>The button that opens the developers' menu. It lies over everything, wherever it was dragged to.</summary>
public sealed partial class DebugMenuButtonUi : UiComponent, IDragBegin, IDrag, IDragEnd
{
    bool _startDrag;

    /// <summary>The size of the window when the button was last put into its place.</summary>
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

    /// <summary>Late in the frame, as the layout around it follows the window first.</summary>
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
        _window = default;
    }

    /// <summary>In window pixels. However small the window becomes, the button stays in reach.</summary>
    void MoveTo(Vector2 point) => _buttonTransform.Transform.Position = new(Vector2.Clamp(point, Vector2.Zero, Engine.Display.Size), 0);
}
