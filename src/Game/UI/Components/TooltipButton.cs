using System.Numerics;
using Engine.Interface;
using Look;

namespace UI.Components;

/// <summary>
/// A button that is shown for one click. A press anywhere else hides it. Meant for new screens; the game doesn't use it yet.
/// </summary>
public sealed class TooltipButton() : PillButton("")
{
    bool _isPointerOver;
    NextPress? _press;

    public float HorizontalOffset { get; init; }
    public float VerticalOffset { get; init; }

    public void SetText(string text) => Label.Text = text;

    public void Enable(Action? callback)
    {
        Active = true;
        (_isPointerOver, _press) = (false, new());
        Clicked += () =>
        {
            callback?.Invoke();
            Disable();
        };
    }

    public void Disable()
    {
        Active = false;
        RemoveListeners();
    }

    public void SetAnchoredPosition(Vector2 position) => Rect.AnchoredPosition = position + new Vector2(HorizontalOffset, VerticalOffset);

    public override void OnPointerEnter(PointerEvent pointer)
    {
        base.OnPointerEnter(pointer);
        _isPointerOver = true;
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        _isPointerOver = false;
    }

    protected override void OnFrame()
    {
        if (!_isPointerOver && _press?.IsNow == true)
            Disable();
    }
}
